// The delivery address of the order. A press opens the list of addresses.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { strHideReplace } from '@/utils/text';

import type { DeliveryAddress } from '../addresses/address';

interface Props {
  address: DeliveryAddress | undefined;
  onPress(): void;
}

export const AddressCard = ({ address, onPress }: Props) => (
  <Touch style={styles.card} onPress={onPress}>
    <View style={styles.top}>
      {address?.mobile ? (
        <>
          <Text numberOfLines={1} style={styles.name}>
            {address.name}
          </Text>
          <Text style={styles.mobile}>{strHideReplace(address.mobile, 3, 4)}</Text>
        </>
      ) : (
        <Icon name="icon-Receivingaddress" size={24} />
      )}
      <Text style={styles.action}>{address?.mobile ? '更换地址' : '选择收货地址'}</Text>
      <Icon name="icon-right" size={12} color={tint.hint} />
    </View>
    {Boolean(address?.address) && <Text style={styles.address}>{address?.address}</Text>}
  </Touch>
);

const styles = StyleSheet.create({
  card: { gap: space.near, padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  top: { flexDirection: 'row', alignItems: 'center', gap: space.near, minHeight: 24 },
  name: { flexShrink: 1, fontSize: 16, fontWeight: '600', color: tint.ink },
  mobile: { fontSize: 15, color: tint.ink },
  action: { flexGrow: 1, flexShrink: 0, textAlign: 'right', fontSize: 13, color: tint.faint },
  address: { fontSize: 14, lineHeight: 20, color: tint.soft },
});
