// Tabs with a sliding line, and their pages below. A page is rendered when its tab is first opened, and is then kept.
import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { TabBar, type TabBarProps } from './TabBar';
import { TabPage } from './TabPage';

type Scenes = Record<string, { title?: string; scene?: ReactNode }>;

interface Props {
  /** By tab key: "0", "1" and so on. Titles may change, but the pages of the first render are kept. */
  scene: Scenes | ((state: { index: number }) => Scenes);
  /** If given, this tab is shown until the caller passes another index. */
  initPage?: number;
  onIndexChange?: (index: number) => void;
  tabBarProps?: TabBarProps;
  /** Replaces the line below the shown tab. */
  renderIndicatorLine?: () => ReactNode;
  tabBarContainerStyle?: StyleProp<ViewStyle>;
  sceneContainerStyle?: StyleProp<ViewStyle>;
}

export function RNTabView({ scene, initPage, onIndexChange, tabBarProps, ...look }: Props) {
  const [ownIndex, setOwnIndex] = useState(0);
  const index = initPage ?? ownIndex;
  const scenes = typeof scene === 'function' ? scene({ index }) : scene;
  const pages = useRef(scenes).current;
  const routes = Object.entries(scenes).map(([key, { title = '' }]) => ({ key, title }));

  const opened = useRef(new Set<string>()).current;
  const shownKey = routes[index]?.key;
  if (shownKey !== undefined) opened.add(shownKey);

  return (
    <View style={styles.container}>
      <View style={[styles.bar, look.tabBarContainerStyle]}>
        <TabBar
          {...tabBarProps}
          routes={routes}
          index={index}
          renderIndicatorLine={look.renderIndicatorLine}
          onPress={(next) => {
            setOwnIndex(next);
            onIndexChange?.(next);
          }}
        />
      </View>
      <View style={[styles.pages, look.sceneContainerStyle]}>
        {routes.map(({ key }, place) => (
          <TabPage key={key} offset={place - index}>
            {opened.has(key) && pages[key]?.scene}
          </TabPage>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  bar: { width: '100%', zIndex: 1 },
  pages: { flex: 1, overflow: 'hidden' },
});
