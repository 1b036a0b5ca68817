// Sets which shares of each payment the shop gives away: as a discount, and as points.
import { type ComponentProps, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Slider } from '@/components/pickers/Slider';
import { goodsTint } from '@/components/goods/goodsTint';
import { HeaderBar } from '@/components/header/HeaderBar';
import { MainButton } from '@/components/buttons/MainButton';
import type { Told } from '@/utils/shape';

import type { percentageBounds } from '../shopProfile';
import { limitShare } from './shares';

export interface Shares {
  /** In percent. */
  money: number;
  bouns: number;
}

interface Props extends Shares {
  bounds: Told<typeof percentageBounds>;
  onClose(): void;
  onSuccess(shares: Shares): void;
}

export function ReceivingSet({ money, bouns, bounds, onClose, onSuccess }: Props) {
  const [shares, setShares] = useState<Shares>({ money, bouns });

  const change = (name: keyof Shares, other: keyof Shares) => (wanted: number) => {
    const { share, isCut } = limitShare(wanted, shares[other]);
    if (isCut) GOD.fn.msg('商品让利和赠送Qiv豆总和不能超过100%', 'warning');
    setShares({ ...shares, [name]: share });
  };
  const step = bounds.step_length;
  return (
    <View style={styles.page}>
      <HeaderBar centerTitle="让利设置" leftOnPress={onClose} />
      <View style={styles.content}>
        <View style={styles.card}>
          <ShareRow
            label="让利比例"
            min={bounds.discount_percentage_min}
            max={bounds.discount_percentage_max}
            step={step}
            value={shares.money}
            onChange={change('money', 'bouns')}
          />
          <ShareRow
            label="赠送Qiv豆"
            min={bounds.bouns_percentage_min}
            max={bounds.bouns_percentage_max}
            step={step}
            value={shares.bouns}
            onChange={change('bouns', 'money')}
          />
          <Text style={styles.note}>预计到账：以用户实际支付为准</Text>
        </View>
        <MainButton title="确认" onPress={() => onSuccess(shares)} />
      </View>
    </View>
  );
}

const ShareRow = (share: ComponentProps<typeof Slider>) => (
  <View style={styles.row}>
    <Text style={styles.label}>{share.label}</Text>
    <Slider {...share} color={goodsTint.red} style={styles.slider} />
    <Text style={styles.unit}>%</Text>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  content: { gap: space.edge, padding: space.apart },
  card: { gap: space.near, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  label: { width: 76, fontSize: 15, fontWeight: '600', color: tint.ink },
  slider: { flex: 1 },
  unit: { fontSize: 15, color: tint.soft },
  note: { fontSize: 12, color: tint.faint },
});
