// The tabs above a grid of products, with a search button at the end.
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { goodsTint } from './goodsTint';

interface Props {
  tabs: readonly { name: string }[];
  selected: number;
  onSelect(index: number): void;
  onSearch(): void;
}

export const GoodsTabs = ({ tabs, selected, onSelect, onSearch }: Props) => (
  <View style={styles.row}>
    <ScrollView
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.tabs}
    >
      {tabs.map(({ name }, index) => (
        <Touch
          key={index}
          role="tab"
          aria-selected={index === selected}
          style={styles.tab}
          onPress={() => onSelect(index)}
        >
          <Text style={[styles.name, index === selected && styles.selected]}>{name}</Text>
        </Touch>
      ))}
    </ScrollView>
    <Touch accessibilityLabel="搜索商品" style={styles.search} onPress={onSearch}>
      <Icon name="icon-df-search" size={20} color={tint.ink} />
    </Touch>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 44 },
  tabs: { flexGrow: 1, paddingHorizontal: space.near },
  tab: { justifyContent: 'center', paddingHorizontal: space.near },
  name: { fontSize: 15, color: tint.ink },
  selected: { fontWeight: 'bold', color: goodsTint.red },
  search: { justifyContent: 'center', paddingHorizontal: 15 },
});
