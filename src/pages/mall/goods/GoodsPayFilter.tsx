// The buy sheet: the quantity of a product, and the total price.
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Stepper } from '@/components/pickers/Stepper';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { MainButton } from '@/components/buttons/MainButton';
import { Touch } from '@/components/Touch';
import { BC, fmt2Money } from '@/utils/number';

import type { GoodsDetail } from './goodsDetail';

interface Props {
  data: GoodsDetail;
  onClose(): void;
  onSuccess(sum: number, kind: 'buy'): void;
}

export function GoodsPayFilter({ data, onClose, onSuccess }: Props) {
  const [paySum, setPaySum] = useState(1);
  return (
    <View style={[styles.sheet, { paddingBottom: GOD.SAFE_INSETS.bottom }]}>
      <Touch accessibilityLabel="关闭" hitSlop={space.near} style={styles.close} onPress={onClose}>
        <Icon name="icon-cancel" size={16} color={tint.faint} />
      </Touch>
      <View style={styles.goods}>
        <ImageUri
          source={{ uri: data.goods_banner }}
          thumb={200}
          resizeMode="cover"
          bgSize={30}
          radius={8}
          style={styles.picture}
        />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.name}>
            {data.goods_name}
          </Text>
          <Text numberOfLines={1} style={styles.price}>
            {fmt2Money(data.goods_price_true)}
          </Text>
        </View>
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>数量</Text>
        <Stepper
          showSeparator
          editable={false}
          defaultValue={1}
          min={1}
          max={999}
          onChange={setPaySum}
        />
      </View>
      <View style={styles.footer}>
        <Text numberOfLines={1} style={styles.total}>
          合计：
          <Text style={styles.sum}>{fmt2Money(BC.mul(data.goods_price_true, paySum))}</Text>
        </Text>
        <MainButton
          title="立即购买"
          color={goodsTint.red}
          style={styles.button}
          onPress={() => onSuccess(paySum, 'buy')}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: tint.white,
  },
  close: {
    position: 'absolute',
    top: space.apart,
    right: space.apart,
    zIndex: 1,
    padding: space.tight,
  },
  goods: {
    flexDirection: 'row',
    gap: space.apart,
    padding: space.edge,
    paddingRight: 44,
  },
  picture: { width: 100, height: 100, backgroundColor: goodsTint.ground },
  texts: { flex: 1, justifyContent: 'space-between', paddingVertical: space.tight },
  name: { fontSize: 15, lineHeight: 22, fontWeight: '700', color: tint.ink },
  price: { fontSize: 24, fontWeight: '700', color: goodsTint.red },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.edge,
    paddingTop: space.near,
    paddingBottom: 28,
  },
  label: { fontSize: 14, color: tint.ink },
  footer: {
    height: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.edge,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
  },
  total: { flexGrow: 1, flexShrink: 0, fontSize: 13, color: tint.ink },
  sum: { fontSize: 18, fontWeight: '700', color: goodsTint.red },
  /** Shrinks to make room for a long sum. */
  button: { width: 200, flexShrink: 1, height: 42, borderRadius: 21 },
});
