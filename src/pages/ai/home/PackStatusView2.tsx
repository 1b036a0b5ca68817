// The membership offer, shown over the first tab. Its plans and prices do not come from the server.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { GradientText } from '@/platform/drawing/GradientText';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { SvgView } from '@/platform/drawing/SvgView';
import { useWindowSize } from '@/platform/layout/window';

import { HEADER, WEEK, YEAR } from './offerPictures';

interface Props {
  closePackView?(isDone: true): void;
}

const GOLD = ['#fff1cf', '#f3cd8a', '#d9a45c'] as const;

export function PackStatusView2({ closePackView }: Props) {
  const width = useWindowSize().width - 2 * MARGIN;
  const close = () => closePackView?.(true);
  const join = (params?: { buyIndex: number }) => {
    close();
    GOD.navigationRef?.navigate('VipOpen', params);
  };
  return (
    <View style={styles.offer}>
      <LinearGradient colors={['#2b2a33', '#15141a']} style={[styles.card, { width }]}>
        <View style={styles.header}>
          <SvgView markup={HEADER} width={width} height={width * 0.343} />
          <Text style={styles.title}>成为大模型会员</Text>
        </View>
        <Plan
          price="9.9"
          unit="元/每周"
          formerPrice="原价:99"
          picture={WEEK}
          onPress={() => join({ buyIndex: 0 })}
        />
        <Plan
          price="199"
          unit="元/每年"
          formerPrice="原价:1999"
          badge="199 送100个Qiv豆"
          picture={YEAR}
          isPictureFaint
          onPress={() => join({ buyIndex: 1 })}
        />
        <Touch onPress={() => join()}>
          <LinearGradient
            colors={GOLD}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 1 }}
            style={styles.button}
          >
            <Text style={styles.buttonText}>立即加入 成为会员</Text>
          </LinearGradient>
        </Touch>
      </LinearGradient>
      <Touch accessibilityLabel="关闭" hitSlop={12} onPress={close}>
        <Icon name="icon-close2" size={25} color={tint.white} />
      </Touch>
    </View>
  );
}

interface PlanProps {
  price: string;
  unit: string;
  formerPrice: string;
  badge?: string;
  picture: string;
  isPictureFaint?: boolean;
  onPress(): void;
}

const Plan = ({ price, unit, formerPrice, badge, picture, isPictureFaint, onPress }: PlanProps) => (
  <Touch style={styles.plan} onPress={onPress}>
    <View style={styles.priceLine}>
      <GradientText colors={GOLD} style={styles.price}>
        {price}
      </GradientText>
      <View>
        <Text style={styles.formerPrice}>{formerPrice}</Text>
        <Text style={styles.unit}>{unit}</Text>
      </View>
    </View>
    {badge && <Text style={styles.badge}>{badge}</Text>}
    <View style={[styles.picture, isPictureFaint && styles.faint]}>
      <SvgView markup={picture} width={58} height={58} />
    </View>
  </Touch>
);

const MARGIN = 20;

const styles = StyleSheet.create({
  offer: { alignItems: 'center', gap: 40 },
  card: {
    gap: space.apart,
    paddingHorizontal: 20,
    paddingBottom: 24,
    borderRadius: 20,
  },
  header: { alignItems: 'center', marginHorizontal: -20 },
  title: {
    marginTop: -4,
    marginBottom: space.near,
    fontSize: 21,
    fontWeight: '700',
    color: '#fbe4b9',
  },
  plan: {
    minHeight: 88,
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 18,
    paddingVertical: space.apart,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: 'rgba(243,205,138,.35)',
    backgroundColor: 'rgba(255,255,255,.05)',
  },
  priceLine: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  price: { fontSize: 42, lineHeight: 50, fontWeight: '700' },
  unit: { fontSize: 14, color: '#fbe4b9' },
  formerPrice: { fontSize: 12, color: 'rgba(255,255,255,.45)', textDecorationLine: 'line-through' },
  badge: {
    alignSelf: 'flex-start',
    paddingHorizontal: space.near,
    paddingVertical: 2,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: '#f3cd8a',
    fontSize: 12,
    color: '#f3cd8a',
  },
  picture: { position: 'absolute', right: 16, top: 15, pointerEvents: 'none' },
  faint: { opacity: 0.4 },
  button: {
    height: 48,
    marginTop: space.near,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: 16, fontWeight: '700', color: '#4a3213' },
});
