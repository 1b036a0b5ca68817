// The kinds of shops, side by side; one of them is in force.
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { Touch } from '@/components/Touch';

interface Props {
  categories: readonly { code: string; name: string }[];
  selected: string;
  onSelect(code: string): void;
  style?: StyleProp<ViewStyle>;
}

export const CATEGORY_BAR = 50;

export const CategoryBar = ({ categories, selected, onSelect, style }: Props) => (
  <View role="tablist" style={[styles.bar, style]}>
    {categories.map(({ code, name }) => {
      const isSelected = code === selected;
      return (
        <Touch
          key={code}
          role="tab"
          aria-selected={isSelected}
          style={styles.cell}
          onPress={() => onSelect(code)}
        >
          <Text numberOfLines={1} style={[styles.name, isSelected && styles.selected]}>
            {name}
          </Text>
          <View style={[styles.mark, isSelected && { backgroundColor: GOD.Theme.theme }]} />
        </Touch>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: CATEGORY_BAR, backgroundColor: tint.page },
  cell: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    paddingHorizontal: space.tight,
  },
  name: { maxWidth: '100%', fontSize: 13, lineHeight: 20, color: tint.soft },
  selected: { fontWeight: 'bold', color: tint.ink },
  mark: { width: 18, height: 3, borderRadius: 1.5 },
});
