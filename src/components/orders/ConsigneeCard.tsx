// The recipient of an order. The seller can copy name, phone number and address with a press.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import type { OrderRecord } from './order';

interface Props {
  order: OrderRecord;
  canCopy?: boolean;
}

export const ConsigneeCard = ({ order, canCopy = false }: Props) => {
  const { order_name: name, order_phone: phone, order_address: address } = order;
  return (
    <Touch
      accessibilityRole={canCopy ? 'button' : undefined}
      disabled={!canCopy}
      style={styles.card}
      onPress={() => GOD.fn.copy(`${name} ${phone} ${address}`, '收货信息已复制到剪切板')}
    >
      <View style={styles.texts}>
        <View style={styles.person}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={styles.phone}>{phone}</Text>
        </View>
        <Text numberOfLines={2} style={styles.address}>
          {address}
        </Text>
      </View>
      {canCopy && <Icon name="icon-df-copy2" size={18} color={tint.faint} />}
    </Touch>
  );
};

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  texts: { flex: 1, gap: space.near },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.apart },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: tint.soft },
  phone: { fontSize: 15, lineHeight: 22, color: tint.soft },
  address: { fontSize: 15, lineHeight: 22, fontWeight: '600', color: tint.ink },
});
