// What the user's invitations have brought so far: money and friends.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { fittingFigures } from '@/components/pay/figures';
import { SvgView } from '@/platform/drawing/SvgView';

import { COINS, FRIENDS } from './pictures';

export const Sums = ({ money, people }: { money: string; people: string }) => (
  <View style={styles.row}>
    <Sum label="流量池" value={money} picture={COINS} />
    <Sum label="直推好友" value={people} picture={FRIENDS} />
  </View>
);

/** Width of a figure in the narrowest window. */
const ROOM = 70;

const Sum = ({ label, value, picture }: { label: string; value: string; picture: string }) => (
  <View style={styles.card}>
    <View style={styles.words}>
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={[styles.value, fittingFigures(value, 24, ROOM)]}>
        {value}
      </Text>
    </View>
    <SvgView markup={picture} width={48} height={48} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: space.apart,
    marginTop: space.apart,
    marginHorizontal: space.apart,
  },
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    padding: space.apart,
    borderRadius: 16,
    backgroundColor: tint.white,
  },
  words: { flex: 1, gap: 2 },
  label: { fontSize: 13, color: tint.soft },
  value: { lineHeight: 30, color: '#e11d2e' },
});
