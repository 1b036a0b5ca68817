// The carrier of the parcel and the tracking number. A press copies both.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '../goods/goodsTint';
import { Icon } from '../icon';
import { Touch } from '../Touch';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';

interface Props {
  carrier: string;
  number: string;
}

export const ParcelCard = ({ carrier, number }: Props) => (
  <Touch
    style={styles.card}
    onPress={() => GOD.fn.copy(`${carrier} ${number}`.trim(), '物流信息已复制到剪切板')}
  >
    <Icon name="icon-diy-logistics" size={35} color={[goodsTint.red, tint.white]} />
    <View style={styles.texts}>
      <MiddleCutText style={styles.carrier}>{carrier}</MiddleCutText>
      <Text numberOfLines={2} style={styles.number}>
        {number}
      </Text>
    </View>
    <Text style={styles.copy}>复制</Text>
  </Touch>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  texts: { flex: 1, gap: 2 },
  carrier: { fontSize: 15, fontWeight: '600', color: tint.ink },
  number: { fontSize: 14, lineHeight: 20, color: tint.soft },
  copy: { fontSize: 14, color: goodsTint.red },
});
