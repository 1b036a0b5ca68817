// A view above the screens, with its backdrop and its opening and closing animation.
import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, Pressable, StyleSheet, View } from 'react-native';

import type { Size } from '@/utils/picture';

import { useKeyboardHeight } from '../keyboard/useKeyboardHeight';
import { onFinger } from '../touch/fingers';
import { TouchGuard } from '../touch/TouchGuard';
import { Fence } from './Fence';
import { hiddenFromReaders } from './hiddenFromReaders';
import {
  isMessage,
  overlay,
  type OverlayEntry,
  type OverlaySettings,
  removeEntry,
  requestClose,
  takesTouches,
} from './layers';
import { shutOut, shutOutBelow } from './shutOut';
import { useAnchor } from './useAnchor';
import { usePresence } from './usePresence';
import { directionOf, isVertical, sideOf, usePullAway } from './usePullAway';

const DEFAULT_BACKDROP = { popup: 0.6, pull: 0.4, view: 0, anchored: 0 };

interface Props {
  entry: OverlayEntry;
  /** The only layer that keys and screen readers reach, apart from messages. */
  isTop: boolean;
}

export function OverlayItem({ entry, isTop }: Props) {
  const { key, settings, isClosing, isGone } = entry;
  const layer = useRef<View>(null);
  const box = useRef<View>(null);
  const [size, setSize] = useState<Size | null>(null);
  const { presence, isReady } = usePresence(entry);
  const keyboardHeight = useKeyboardHeight(settings.keyboardInsets === true);
  const drag = usePullAway(entry);
  const anchor = useAnchor(settings, layer, size);
  useLayoutEffect(() => {
    if (isTop) return shutOutBelow(layer.current);
    return isClosing ? shutOut(box.current) : undefined;
  }, [isTop, isClosing]);
  /** Whether a touch began on the backdrop. The long press that opens a menu only ends there: the menu stays open. */
  const isTouched = useRef(false);

  const isSolid = takesTouches(settings);
  if (isGone) return isSolid && <TouchGuard />;
  const backdropOpacity = settings.backdropOpacity ?? DEFAULT_BACKDROP[settings.kind];
  const { content } = settings;
  return (
    <View
      ref={layer}
      style={[
        styles.layer,
        placeOf(settings),
        isClosing && !isSolid && styles.untouchable,
        keyboardHeight > 0 && { paddingBottom: keyboardHeight },
      ]}
      {...hiddenFromReaders(!isTop && !isMessage(entry))}
      onLayout={settings.kind === 'anchored' ? anchor.measure : undefined}
    >
      {isSolid && (
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: presence }]}>
          <Pressable
            style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0,0,0,${backdropOpacity})` }]}
            testID="backdrop"
            accessible={false}
            tabIndex={-1}
            {...onFinger(() => {
              isTouched.current = true;
            })}
            onPress={() => isTouched.current && requestClose(key)}
          />
        </Animated.View>
      )}
      <Animated.View
        ref={box}
        style={[
          styles[`${settings.kind}Box`],
          settings.kind === 'pull'
            ? slideOf(settings, presence, drag.offset, size)
            : { opacity: presence },
          settings.kind === 'popup' && growthOf(presence),
          settings.kind === 'anchored' && anchor.place,
          settings.style,
        ]}
        onLayout={({ nativeEvent }: LayoutChangeEvent) => setSize(nativeEvent.layout)}
        {...drag.handlers}
      >
        <Fence onFault={() => removeEntry(key)}>
          {typeof content === 'function' ? content(() => overlay.close(key)) : content}
        </Fence>
      </Animated.View>
      {/* Catches the second tap of a double tap, which would hit the new view, or the screen below a closing one. */}
      {isSolid && (!isReady || isClosing) && <TouchGuard />}
    </View>
  );
}

function placeOf(settings: OverlaySettings) {
  if (settings.kind === 'popup') return styles.centre;
  if (settings.kind === 'pull') return styles[sideOf(settings)];
  return null;
}

function slideOf(
  settings: OverlaySettings,
  presence: Animated.Value,
  drag: Animated.Value,
  size: Size | null,
) {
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

const growthOf = (presence: Animated.Value) => ({
  transform: [{ scale: presence.interpolate({ inputRange: [0, 1], outputRange: [0.92, 1] }) }],
});

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  centre: { alignItems: 'center', justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end' },
  top: { justifyContent: 'flex-start' },
  left: { flexDirection: 'row', justifyContent: 'flex-start' },
  right: { flexDirection: 'row', justifyContent: 'flex-end' },
  viewBox: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  popupBox: { maxWidth: '100%', maxHeight: '100%' },
  pullBox: { maxWidth: '100%', maxHeight: '100%' },
  anchoredBox: {},
});
