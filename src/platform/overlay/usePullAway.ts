// Lets the user close a sheet by dragging it away.
import { useRef, useState } from 'react';
import { Animated, PanResponder } from 'react-native';

import { isNativeDriver } from '../layout/animation';
import { hasOwnDrag } from '../touch/ownDrag';
import { isShielded, newFinger } from '../touch/scrollShield';
import {
  overlay,
  type OverlayEntry,
  type OverlaySettings,
  requestClose,
  type Side,
} from './layers';

/** In px: more than a phone's scrollers need to start, so that a drag on a scroller does not move the sheet. */
const SLOP = 16;
/** In px, and in px per ms: a sheet closes when it was dragged this far, or this fast. */
const CLOSING_DRAG = 90;
const CLOSING_SPEED = 0.8;

export const isVertical = (side: Side) => side === 'bottom' || side === 'top';
/** The direction in which a sheet closes: 1 is right or down, -1 is left or up. */
export const directionOf = (side: Side) => (side === 'bottom' || side === 'right' ? 1 : -1);
export const sideOf = (settings: OverlaySettings): Side =>
  settings.kind === 'pull' ? (settings.side ?? 'bottom') : 'bottom';

export function usePullAway({ key, settings }: OverlayEntry) {
  const offset = useRef(new Animated.Value(0)).current;
  const latest = useRef(settings);
  latest.current = settings;
  const [handlers] = useState(() => {
    /** The part of a distance or a speed that leads towards the sheet's side. */
    const outward = (x: number, y: number) => {
      const side = sideOf(latest.current);
      return (isVertical(side) ? y : x) * directionOf(side);
    };
    const settleBack = () =>
      Animated.spring(offset, {
        toValue: 0,
        bounciness: 0,
        useNativeDriver: isNativeDriver,
      }).start();
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponder({ target }, { dx, dy }) {
        if (latest.current.modal || outward(dx, dy) < SLOP) return false;
        const isUpright = isVertical(sideOf(latest.current));
        const isAlong = isUpright ? Math.abs(dy) > Math.abs(dx) : Math.abs(dx) > Math.abs(dy);
        return isAlong && !isShielded() && !hasOwnDrag(target, isUpright);
      },
      onPanResponderMove(_event, { dx, dy }) {
        const distance = Math.max(0, outward(dx, dy) - SLOP);
        offset.setValue(distance * directionOf(sideOf(latest.current)));
      },
      onPanResponderRelease(_event, { dx, dy, vx, vy }) {
        if (outward(dx, dy) > CLOSING_DRAG || outward(vx, vy) > CLOSING_SPEED) requestClose(key);
        // `onCloseRequest` may have kept the sheet open.
        if (overlay.isShown(key)) settleBack();
      },
      onPanResponderTerminate: settleBack,
    });
    return { ...newFinger, ...panHandlers };
  });
  return { offset, handlers: settings.kind === 'pull' ? handlers : {} };
}
