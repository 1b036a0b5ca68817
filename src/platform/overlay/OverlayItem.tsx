// One view above the screens, with its backdrop and the animations that bring it and take it away.
import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  type LayoutChangeEvent,
  PanResponder,
  Pressable,
  StyleSheet,
  View,
} from 'react-native';

import { isNativeDriver } from '../layout/animation';
import { onFinger } from '../touch/fingers';
import { useKeyboardHeight } from '../keyboard/useKeyboardHeight';
import {
  overlay,
  type OverlayEntry,
  type OverlaySettings,
  type Rect,
  removeEntry,
  requestClose,
  type Side,
} from './layers';

const APPEAR = 240;
const DISAPPEAR = 180;
/** The longest time between the two taps of a double tap. */
const DOUBLE_TAP = 350;
const DEFAULT_BACKDROP = { popup: 0.6, pull: 0.4, view: 0, anchored: 0 };
/** Space kept between an anchored view and the edges of the window. */
const EDGE = 8;
/** A pulled sheet that was dragged so far, or so fast, closes. */
const CLOSING_DRAG = 90;
const CLOSING_SPEED = 0.8;

interface Size {
  width: number;
  height: number;
}

export function OverlayItem({ entry, host }: { entry: OverlayEntry; host: Rect }) {
  const { key, settings, isClosing } = entry;
  const presence = usePresence(entry);
  const isSettled = useTimePassed(DOUBLE_TAP);
  const [size, setSize] = useState<Size | null>(null);
  const keyboardHeight = useKeyboardHeight(settings.keyboardInsets === true);
  const drag = usePullAway(entry);
  /** The click that a long press leaves behind must not close the menu that it opened: no finger came down here. */
  const isTouched = useRef(false);

  const backdropOpacity = settings.backdropOpacity ?? DEFAULT_BACKDROP[settings.kind];
  const takesTouches = settings.kind !== 'view' || backdropOpacity > 0;
  const { content } = settings;
  return (
    <View
      style={[
        styles.layer,
        placeOf(settings),
        isClosing && !takesTouches && styles.untouchable,
        keyboardHeight > 0 && { paddingBottom: keyboardHeight },
      ]}
      accessibilityViewIsModal={takesTouches}
    >
      {takesTouches && (
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: presence }]}>
          <Pressable
            style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0,0,0,${backdropOpacity})` }]}
            testID="backdrop"
            {...onFinger(() => {
              isTouched.current = true;
            })}
            onPress={() => isTouched.current && requestClose(key)}
          />
        </Animated.View>
      )}
      <Animated.View
        style={[
          settings.kind === 'view' && styles.fill,
          motionOf(settings, presence, drag.offset, size),
          settings.kind === 'anchored' && anchoredPlace(settings, size, host),
          settings.style,
        ]}
        onLayout={({ nativeEvent }: LayoutChangeEvent) => setSize(nativeEvent.layout)}
        {...drag.handlers}
      >
        {typeof content === 'function' ? content(() => overlay.close(key)) : content}
      </Animated.View>
      {/* The second tap of a double tap must neither press nor close what the first one has opened, nor reach what lies
      below the view that the first one has closed. */}
      {takesTouches && (!isSettled || isClosing) && <View style={StyleSheet.absoluteFill} />}
    </View>
  );
}

/** Runs from 0 to 1 as the view appears and back as it disappears. */
function usePresence({ key, settings, isClosing }: OverlayEntry) {
  const isAnimated = settings.animated !== false;
  const presence = useRef(new Animated.Value(isAnimated ? 0 : 1)).current;
  const onShown = useRef(settings.onShown);
  useEffect(() => {
    const tellShown = () => onShown.current?.();
    if (!isAnimated && !isClosing) {
      tellShown();
      return;
    }
    const animation = Animated.timing(presence, {
      toValue: isClosing ? 0 : 1,
      duration: isClosing ? DISAPPEAR : APPEAR,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: isNativeDriver,
    });
    animation.start(({ finished }) => {
      if (!finished) return;
      if (isClosing) removeEntry(key);
      else tellShown();
    });
    return () => animation.stop();
  }, [isClosing, isAnimated, key, presence]);
  return presence;
}

function useTimePassed(time: number) {
  const [hasPassed, setPassed] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setPassed(true), time);
    return () => clearTimeout(timer);
  }, [time]);
  return hasPassed;
}

const isVertical = (side: Side) => side === 'bottom' || side === 'top';
/** The direction in which a pulled view leaves. */
const directionOf = (side: Side) => (side === 'bottom' || side === 'right' ? 1 : -1);
const sideOf = (settings: OverlaySettings): Side =>
  settings.kind === 'pull' ? (settings.side ?? 'bottom') : 'bottom';

/** A sheet can be dragged back to where it came from. */
function usePullAway({ key, settings }: OverlayEntry) {
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useRef(settings);
  latest.current = settings;
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder(_event, { dx, dy }) {
        const { kind, modal } = latest.current;
        if (kind !== 'pull' || modal) return false;
        const side = sideOf(latest.current);
        const [along, across] = isVertical(side) ? [dy, dx] : [dx, dy];
        return along * directionOf(side) > 8 && Math.abs(along) > Math.abs(across);
      },
      onPanResponderMove(_event, { dx, dy }) {
        const side = sideOf(latest.current);
        const direction = directionOf(side);
        offset.setValue(Math.max(0, (isVertical(side) ? dy : dx) * direction) * direction);
      },
      onPanResponderRelease(_event, { dx, dy, vx, vy }) {
        const side = sideOf(latest.current);
        const direction = directionOf(side);
        const distance = (isVertical(side) ? dy : dx) * direction;
        const speed = (isVertical(side) ? vy : vx) * direction;
        if (distance > CLOSING_DRAG || speed > CLOSING_SPEED) requestClose(key);
        // Its owner may have kept it.
        if (overlay.isShown(key)) settleBack(offset);
      },
      onPanResponderTerminate: () => settleBack(offset),
    }),
  );
  return { offset, handlers: settings.kind === 'pull' ? responder.panHandlers : {} };
}

const settleBack = (offset: Animated.Value) =>
  Animated.spring(offset, { toValue: 0, bounciness: 0, useNativeDriver: isNativeDriver }).start();

function placeOf(settings: OverlaySettings) {
  if (settings.kind === 'popup') return styles.centre;
  if (settings.kind === 'pull') return styles[sideOf(settings)];
  return null;
}

function motionOf(
  settings: OverlaySettings,
  presence: Animated.Value,
  drag: Animated.Value,
  size: Size | null,
) {
  if (settings.kind === 'pull') {
    const side = sideOf(settings);
    const way = size ? (isVertical(side) ? size.height : size.width) : 1000;
    const slide = presence.interpolate({
      inputRange: [0, 1],
      outputRange: [way * directionOf(side), 0],
    });
    const moved = Animated.add(slide, drag);
    return {
      opacity: size ? 1 : 0,
      transform: [isVertical(side) ? { translateY: moved } : { translateX: moved }],
    };
  }
  if (settings.kind === 'popup') {
    const scale = presence.interpolate({ inputRange: [0, 1], outputRange: [0.92, 1] });
    return { opacity: presence, transform: [{ scale }] };
  }
  return { opacity: settings.kind === 'anchored' && !size ? 0 : presence };
}

/** Below its anchor, or above it when there is no room; measured at the left edge, where nothing squeezes it. */
function anchoredPlace(
  { at, alignEnd, gap = 6 }: Extract<OverlaySettings, { kind: 'anchored' }>,
  size: Size | null,
  host: Rect,
) {
  if (!size) return { position: 'absolute' as const, left: 0, top: 0 };
  const clamp = (value: number, room: number) => Math.max(EDGE, Math.min(value, room - EDGE));
  const [x, y] = [at.x - host.x, at.y - host.y];
  const below = y + at.height + gap;
  const fitsBelow = below + size.height <= host.height - EDGE;
  const top = fitsBelow ? below : y - gap - size.height;
  const left = alignEnd ? x + at.width - size.width : x + at.width / 2 - size.width / 2;
  return {
    position: 'absolute' as const,
    top: clamp(top, host.height - size.height),
    left: clamp(left, host.width - size.width),
  };
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  fill: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  centre: { alignItems: 'center', justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end' },
  top: { justifyContent: 'flex-start' },
  left: { flexDirection: 'row', justifyContent: 'flex-start' },
  right: { flexDirection: 'row', justifyContent: 'flex-end' },
});
