// The chosen pay type, as shown on the payment sheet.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { ImageUri } from '../media/ImageUri';
import type { PayTypeItem } from './payType';

export const PayWay = ({ ico = '', name, money }: PayTypeItem) => (
  <View style={styles.way}>
    <ImageUri source={{ uri: ico }} radius={5} style={styles.icon} />
    <Text style={styles.name}>{name}</Text>
    <Text numberOfLines={2} style={styles.money}>
      {money}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  way: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  icon: { width: 24, height: 24 },
  name: { flexShrink: 1, minWidth: 0, fontSize: 15, color: tint.ink },
  money: { flexShrink: 1, minWidth: 0, fontSize: 13, color: tint.faint },
});
