// The header for refreshing a list in a browser: coloured dots open while the user pulls, and turn during the refresh.
import { cloneElement, type ReactElement, useLayoutEffect, useRef } from 'react';
import { type ScrollViewProps, StyleSheet, View, type ViewStyle } from 'react-native';

import { watchPulls } from './pullGesture';
import { pullColors, type RefreshControlProps } from './pullTypes';

/** ScrollView passes its scroller, whose only child is the content. */
type Scroller = ReactElement<ScrollViewProps>;

export function RefreshControl({
  refreshing,
  onRefresh,
  children,
}: RefreshControlProps & { children?: Scroller }) {
  const header = useRef<View>(null);
  const latest = useRef({ refreshing, onRefresh });
  latest.current = { refreshing, onRefresh };
  const pulls = useRef<ReturnType<typeof watchPulls>>(null);

  useLayoutEffect(() => {
    pulls.current = watchPulls(header.current as unknown as HTMLElement, latest);
    return pulls.current.remove;
  }, []);
  useLayoutEffect(() => pulls.current!.settle(), [refreshing]);

  const scroller = children!;
  return cloneElement(
    scroller,
    { style: [scroller.props.style, styles.scroller] },
    <View ref={header} style={styles.header} testID={refreshing ? 'refreshing' : undefined}>
      <View style={refreshing ? styles.turning : null}>
        {pullColors.map((backgroundColor, index) => (
          <View key={backgroundColor} style={[styles.dot, { backgroundColor }, opening(index)]} />
        ))}
      </View>
    </View>,
    scroller.props.children,
  );
}

/** `--pull` runs from 0 to 1, and the dots open one after the other. */
const opening = (index: number) =>
  ({
    transform: [
      `rotate(calc(${index / pullColors.length}turn + var(--pull, 0) * .5turn))`,
      'translateY(-11px)',
      `scale(clamp(0, var(--pull, 0) * ${pullColors.length} - ${index}, 1))`,
    ].join(' '),
  }) as ViewStyle;

const styles = StyleSheet.create({
  // Otherwise the same pull would make the browser reload the page.
  scroller: { overscrollBehaviorY: 'contain' } as ViewStyle,
  header: {
    position: 'absolute',
    top: -56,
    left: 0,
    right: 0,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  dot: { position: 'absolute', width: 7, height: 7, margin: -3.5, borderRadius: 4 },
  turning: {
    animationKeyframes: { '100%': { transform: 'rotate(1turn)' } },
    animationDuration: '1.1s',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  } as ViewStyle,
});
