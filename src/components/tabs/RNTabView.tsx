// Tab titles with a sliding line over a set of pages. A page is built when its tab first shows, and then kept.
import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { TabBar, type TabBarProps } from './TabBar';
import { TabPage } from './TabPage';

type Scenes = Record<string, { title?: string; scene?: ReactNode }>;

interface Props {
  /** By tab key: "0", "1" and so on. Titles may change; the pages are those of the first drawing. */
  scene: Scenes | ((state: { index: number }) => Scenes);
  /** Given, it is the tab that shows, until the caller passes another one. */
  initPage?: number;
  onIndexChange?: (index: number) => void;
  tabBarProps?: TabBarProps;
  /** Draws the line under the shown tab in place of the usual one. */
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
