// Tab titles with a sliding line over a set of pages. A page is built when its tab first shows, and then kept.
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { isNativeDriver } from '@/platform/layout/animation';
import { concealed } from '@/platform/layout/concealed';

import { TabBar, type TabBarProps } from './TabBar';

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

const ENTRY_TIME = 200;
const ENTRY_WAY = 32;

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
          <Page key={key} offset={place - index}>
            {opened.has(key) && pages[key]?.scene}
          </Page>
        ))}
      </View>
    </View>
  );
}

/** Comes in from the side on which its tab lies. */
function Page({ offset, children }: { offset: number; children: ReactNode }) {
  const isShown = offset === 0;
  const lastOffset = useRef(offset);
  const way = useRef(new Animated.Value(0)).current;
  useLayoutEffect(() => {
    const side = Math.sign(lastOffset.current);
    lastOffset.current = offset;
    if (!isShown || side === 0) return;
    way.setValue(side * ENTRY_WAY);
    Animated.timing(way, {
      toValue: 0,
      duration: ENTRY_TIME,
      useNativeDriver: isNativeDriver,
    }).start();
  }, [offset, isShown, way]);
  return (
    <Animated.View
      aria-hidden={!isShown}
      style={[styles.page, { transform: [{ translateX: way }] }, !isShown && concealed]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  bar: { width: '100%', zIndex: 1 },
  pages: { flex: 1, overflow: 'hidden' },
  page: StyleSheet.absoluteFill,
});
