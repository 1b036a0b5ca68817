// The tabs of the mall's home, and the way to search at their end.
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';

import { space } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';

interface Props {
  industries: readonly { name: string }[];
  selected: number;
  onSelect(index: number): void;
  onSearch(): void;
}

export const IndustryTabs = ({ industries, selected, onSelect, onSearch }: Props) => (
  <View style={styles.row}>
    <ScrollView
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.tabs}
    >
      {industries.map(({ name }, index) => (
        <Pressable
          key={index}
          role="tab"
          aria-selected={index === selected}
          style={styles.tab}
          onPress={() => onSelect(index)}
        >
          <Text style={[styles.name, index === selected && styles.selected]}>{name}</Text>
        </Pressable>
      ))}
    </ScrollView>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="搜索商品"
      style={styles.search}
      onPress={onSearch}
    >
      <Icon name="icon-df-search" size={20} color={INK} />
    </Pressable>
  </View>
);

const INK = '#191919';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 44 },
  tabs: { flexGrow: 1, paddingHorizontal: space.near },
  tab: { justifyContent: 'center', paddingHorizontal: space.near },
  name: { fontSize: 15, color: INK },
  selected: { fontWeight: 'bold', color: goodsTint.red },
  search: { justifyContent: 'center', paddingHorizontal: 15 },
});
