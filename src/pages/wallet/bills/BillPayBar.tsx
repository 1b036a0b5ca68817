// The bottom of the page: the price, and the buttons to pay once or by a contract.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { MainButton } from '@/components/buttons/MainButton';

interface Props {
  amount: string;
  title: string;
  /** Bills can be paid at the moment. */
  isOpen: boolean;
  isLoaded: boolean;
  onPay(): void;
  /** Signs a contract; undefined if the server offers none. */
  onSign?: () => void;
}

export const BillPayBar = ({ amount, title, isOpen, isLoaded, onPay, onSign }: Props) => (
  <View style={styles.bar}>
    <View style={styles.total}>
      <Text style={styles.label}>实际支付</Text>
      <Text numberOfLines={1} style={styles.amount}>
        ￥{amount}
      </Text>
    </View>
    <View style={[styles.buttons, isLoaded && !isOpen && styles.closed]}>
      {onSign && (
        <MainButton
          title="自动充值"
          color={GOD.Theme.yellow}
          disabled={!isLoaded}
          style={styles.button}
          onPress={onSign}
        />
      )}
      <MainButton
        title={title}
        color={GOD.Theme.end}
        disabled={!isLoaded}
        style={styles.button}
        onPress={onPay}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    gap: space.near,
    paddingHorizontal: space.edge,
    paddingTop: 10,
    paddingBottom: space.apart,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tint.line,
    backgroundColor: tint.white,
  },
  total: { flexDirection: 'row', alignItems: 'baseline', gap: space.apart },
  label: { fontSize: 14, color: tint.soft },
  amount: { flex: 1, textAlign: 'right', fontSize: 20, fontWeight: '700', color: tint.red },
  buttons: { flexDirection: 'row', gap: 15 },
  button: { flex: 1 },
  closed: { opacity: 0.3 },
});
