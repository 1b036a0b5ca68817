// The column of top categories. The selected one is connected to the sections beside it.
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Touch } from '@/components/Touch';

interface Props {
  names: readonly string[];
  selected: number;
  onSelect(index: number): void;
}

export const CategoryColumn = ({ names, selected, onSelect }: Props) => (
  <ScrollView
    role="tablist"
    showsVerticalScrollIndicator={false}
    style={styles.column}
    contentContainerStyle={styles.rows}
  >
    {names.map((name, index) => (
      <Touch
        key={index}
        role="tab"
        aria-selected={index === selected}
        style={[styles.row, index === selected ? styles.selected : cornerBeside(index - selected)]}
        onPress={() => onSelect(index)}
      >
        {index === selected && <View style={styles.bar} />}
        <Text numberOfLines={1} style={[styles.name, index === selected && styles.selectedName]}>
          {name}
        </Text>
      </Touch>
    ))}
    <View style={[styles.rest, names.length > 0 && cornerBeside(names.length - selected)]} />
  </ScrollView>
);

/** The rows next to the selected one have a round corner towards it. */
function cornerBeside(distance: number) {
  if (distance === -1) return { borderBottomRightRadius: CORNER };
  return distance === 1 ? { borderTopRightRadius: CORNER } : null;
}

const CORNER = 12;

const styles = StyleSheet.create({
  column: { flexGrow: 0, flexShrink: 0, width: 100 },
  rows: { flexGrow: 1 },
  row: {
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.near,
    backgroundColor: tint.panel,
  },
  rest: { flexGrow: 1, backgroundColor: tint.panel },
  selected: { backgroundColor: tint.white },
  bar: {
    position: 'absolute',
    left: 0,
    width: 4,
    height: 18,
    borderTopRightRadius: 2,
    borderBottomRightRadius: 2,
    backgroundColor: goodsTint.red,
  },
  name: { fontSize: 14, color: tint.soft },
  selectedName: { fontWeight: 'bold', color: tint.ink },
});
