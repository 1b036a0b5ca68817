// The bottom bar of the cart: the chosen lines, their price, and the buttons.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { fittingFigures } from '@/components/pay/figures';
import { Touch } from '@/components/Touch';

import type { cartTotals } from './cartTotals';
import { Tick } from './Tick';

interface Props {
  /** Number of chosen lines. */
  count: number;
  isWhole: boolean;
  onSelectAll(): void;
  children: ReactNode;
}

export const CartBar = ({ count, isWhole, onSelectAll, children }: Props) => (
  <View style={[styles.bar, { paddingBottom: GOD.SAFE_INSETS.bottom }]}>
    <View style={styles.chosen}>
      <Tick hasText isOn={isWhole} name="全选" onPress={onSelectAll} />
      {count > 0 && <Text style={styles.count}>已选:{count}</Text>}
    </View>
    {children}
  </View>
);

interface TotalsProps {
  totals: ReturnType<typeof cartTotals>;
  isMember: boolean;
}

export function Totals({ totals: { full, member, saved }, isMember }: TotalsProps) {
  const sum = `￥${isMember ? member : full}`;
  return (
    <View style={styles.totals}>
      <Text numberOfLines={1} style={styles.total}>
        合计:<Text style={[styles.sum, fittingFigures(sum, 18, SUM_ROOM)]}>{sum}</Text>
      </Text>
      {Number(saved) > 0 && (
        <Text numberOfLines={1} style={styles.saved}>
          会员优惠:￥{saved}
        </Text>
      )}
    </View>
  );
}

/** Width of the sum in the narrowest window. */
const SUM_ROOM = 90;

interface ButtonProps {
  title: string;
  isOutlined?: boolean;
  onPress(): void;
}

export const CartButton = ({ title, isOutlined, onPress }: ButtonProps) => (
  <Touch style={[styles.button, !isOutlined && styles.filled]} onPress={onPress}>
    <Text style={[styles.buttonText, isOutlined && styles.red]}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.apart,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
    backgroundColor: tint.white,
  },
  chosen: { flexGrow: 1, minHeight: 56, justifyContent: 'center', gap: 2 },
  count: { fontSize: 11, lineHeight: 14, color: tint.faint },
  totals: { flexShrink: 1, alignItems: 'flex-end' },
  total: { fontSize: 12, color: tint.ink },
  sum: { color: goodsTint.red },
  saved: { fontSize: 11, lineHeight: 16, color: goodsTint.red },
  button: {
    minWidth: 92,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: goodsTint.red,
    borderRadius: 19,
  },
  filled: { backgroundColor: goodsTint.red },
  buttonText: { fontSize: 15, fontWeight: '600', color: tint.white },
  red: { color: goodsTint.red },
});
