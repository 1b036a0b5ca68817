import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';
import { isNativeDriver } from '@/platform/layout/animation';

import { Touch } from '../Touch';

export interface TabRoute {
  key: string;
  title: string;
}

export interface TabBarProps {
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  /** Added to `labelStyle` for the title of the shown tab. */
  activeLabelStyle?: StyleProp<TextStyle>;
  activeColor?: string;
  inactiveColor?: string;
  /** Renders a badge at the end of a tab's title. */
  renderBadge?: (tab: { route: TabRoute }) => ReactNode;
  /** The box below the shown tab, as wide as the tab. Its padding makes the line shorter. */
  indicatorStyle?: StyleProp<ViewStyle>;
  indicatorLineStyle?: StyleProp<ViewStyle>;
  indicatorContainerStyle?: StyleProp<ViewStyle>;
}

interface Props extends TabBarProps {
  routes: readonly TabRoute[];
  index: number;
  /** Replaces the line below the shown tab. */
  renderIndicatorLine?: () => ReactNode;
  onPress(index: number): void;
}

const SLIDE_TIME = 220;

export function TabBar({ routes, index, onPress, ...look }: Props) {
  const { activeColor = tint.ink, inactiveColor = tint.faint } = look;
  const [width, setWidth] = useState(0);
  const position = useRef(new Animated.Value(index)).current;
  useEffect(() => {
    Animated.timing(position, {
      toValue: index,
      duration: SLIDE_TIME,
      useNativeDriver: isNativeDriver,
    }).start();
  }, [index, position]);

  const tabWidth = width / routes.length;
  return (
    <View
      role="tablist"
      style={[styles.bar, look.style]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {routes.map((route, place) => (
        <Touch
          key={route.key}
          role="tab"
          aria-selected={place === index}
          style={styles.tab}
          onPress={() => onPress(place)}
        >
          <View style={styles.title}>
            <Text
              numberOfLines={1}
              style={[
                styles.label,
                { color: place === index ? activeColor : inactiveColor },
                look.labelStyle,
                place === index && look.activeLabelStyle,
              ]}
            >
              {route.title}
            </Text>
            {look.renderBadge && <View style={styles.badge}>{look.renderBadge({ route })}</View>}
          </View>
        </Touch>
      ))}
      {width > 0 && (
        <View style={[styles.indicators, look.indicatorContainerStyle]}>
          <Animated.View
            style={[
              styles.indicator,
              {
                width: tabWidth,
                transform: [{ translateX: Animated.multiply(position, tabWidth) }],
              },
              look.indicatorStyle,
            ]}
          >
            {look.renderIndicatorLine?.() ?? (
              <View
                style={[styles.line, { backgroundColor: activeColor }, look.indicatorLineStyle]}
              />
            )}
          </Animated.View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', width: '100%', height: 45 },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.tight },
  title: { maxWidth: '100%' },
  label: { fontSize: 14 },
  /** Covers only the end of the title, and stays inside the window at the last tab. */
  badge: {
    position: 'absolute',
    right: -9,
    bottom: '100%',
    marginBottom: -3,
    pointerEvents: 'none',
  },
  indicators: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    zIndex: 1,
    pointerEvents: 'none',
  },
  indicator: { alignItems: 'center' },
  line: { width: '100%', maxWidth: 24, height: 3, borderRadius: 1.5 },
});
