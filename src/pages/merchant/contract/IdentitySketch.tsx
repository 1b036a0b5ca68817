// Drawings that show which side of the identity card to photograph.
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/icon';

const INK = '#a9c4e4';

const Lines = ({ widths }: { widths: readonly `${number}%`[] }) => (
  <View style={styles.lines}>
    {widths.map((width, row) => (
      <View key={row} style={[styles.line, { width }]} />
    ))}
  </View>
);

export const PortraitSide = () => (
  <View style={styles.card}>
    <Lines widths={['50%', '70%', '100%', '85%']} />
    <View style={styles.portrait}>
      <View style={styles.head} />
      <View style={styles.shoulders} />
    </View>
  </View>
);

export const EmblemSide = () => (
  <View style={styles.card}>
    <View style={styles.emblem}>
      <Icon name="icon-xinghao" size={16} color="#e58b80" />
    </View>
    <Lines widths={['100%', '75%', '60%']} />
  </View>
);

const styles = StyleSheet.create({
  card: {
    width: '76%',
    height: '76%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    borderRadius: 6,
    backgroundColor: '#eaf2fc',
  },
  lines: { flex: 1, gap: 6 },
  line: { height: 4, borderRadius: 2, backgroundColor: INK },
  portrait: { alignItems: 'center', gap: 3 },
  head: { width: 14, height: 14, borderRadius: 7, backgroundColor: INK },
  shoulders: {
    width: 28,
    height: 15,
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    backgroundColor: INK,
  },
  emblem: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: '#fbe3df',
  },
});
