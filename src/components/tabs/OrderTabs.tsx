// A tab for each state of orders, with a badge that shows the number of orders.
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';

import { tint } from '@/app/look';

import { RNTabView } from './RNTabView';
import { TabCount } from './TabCount';

interface Props {
  titles: readonly string[];
  /** Renders the orders of the tab at this index. */
  renderList(index: number): ReactNode;
  index: number;
  /** The number of orders, by the index of the tab. */
  counts: readonly number[];
  /** A higher count is shown as this number with a "+". */
  most?: number;
  onIndexChange(index: number): void;
}

export const ORDER_TINT = '#FF5812';

export function OrderTabs({ titles, renderList, index, counts, most, onIndexChange }: Props) {
  const [scene] = useState(() =>
    Object.fromEntries(titles.map((title, place) => [place, { title, scene: renderList(place) }])),
  );
  return (
    <RNTabView
      scene={scene}
      initPage={index}
      onIndexChange={onIndexChange}
      tabBarContainerStyle={styles.bar}
      tabBarProps={{
        activeColor: ORDER_TINT,
        inactiveColor: '#72737A',
        labelStyle: styles.label,
        style: styles.tabs,
        indicatorLineStyle: styles.line,
        renderBadge: ({ route }) => (
          <TabCount count={counts[Number(route.key)] ?? 0} most={most} color={ORDER_TINT} />
        ),
      }}
    />
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: tint.white },
  tabs: { height: 45 },
  label: { fontSize: 14 },
  line: { backgroundColor: ORDER_TINT },
});
