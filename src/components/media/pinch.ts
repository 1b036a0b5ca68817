// How a picture follows one or two fingers, or the mouse wheel. Positions count from the middle of the view in which it
// lies.
import { type RefObject, useEffect, useRef, useState } from 'react';
import { PanResponder, type View } from 'react-native';

import { type Grip, gripOf } from '@/platform/touch/grip';
import { listenToWheel } from '@/platform/touch/mouseWheel';

export interface Placement {
  x: number;
  y: number;
  scale: number;
}

interface Point {
  x: number;
  y: number;
}

export interface PinchSettings {
  /** Where the picture lies when a finger touches it or leaves it. */
  start(): Placement;
  /** Where the fingers have taken it, not yet held within any limits. */
  move(placement: Placement, isPinch: boolean): void;
  end(): void;
  /** A finger came down; it may stay where it is. */
  touch?(): void;
  /** Where the wheel has taken it, not yet held within any limits. */
  zoom(placement: Placement): void;
}

/** What lay under the fingers stays under them. */
const zoomAt = (placement: Placement, from: Point, to: Point, ratio: number): Placement => ({
  x: to.x - (from.x - placement.x) * ratio,
  y: to.y - (from.y - placement.y) * ratio,
  scale: placement.scale * ratio,
});

/** Px that the wheel turns for a picture nearly three times as large. */
const WHEEL_WAY = 400;

/** Gives the handlers for the view. */
export function usePinch(view: RefObject<View | null>, settings: PinchSettings) {
  const latest = useRef(settings);
  latest.current = settings;
  const [responder] = useState(() => createPinch(view, latest));
  useEffect(
    () =>
      listenToWheel(view.current, (turned, x, y) => {
        const at = { x, y };
        const ratio = Math.exp(-turned / WHEEL_WAY);
        latest.current.zoom(zoomAt(latest.current.start(), at, at, ratio));
      }),
    [view],
  );
  return responder.panHandlers;
}

const measureMiddle = (view: RefObject<View | null>, tell: (middle: Point) => void) =>
  view.current?.measureInWindow((x, y, width, height) =>
    tell({ x: x + width / 2, y: y + height / 2 }),
  );

function createPinch(view: RefObject<View | null>, settings: RefObject<PinchSettings>) {
  let grip: Grip;
  let from: Placement;
  let middle: Point = { x: 0, y: 0 };
  const fromMiddle = ({ x, y }: Point) => ({ x: x - middle.x, y: y - middle.y });
  return PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant(event) {
      // Anew for each touch: the view moves with the window.
      measureMiddle(view, (measured) => {
        middle = measured;
      });
      grip = gripOf(event);
      from = settings.current.start();
      settings.current.touch?.();
    },
    onPanResponderMove(event) {
      const now = gripOf(event);
      if (now.fingers !== grip.fingers) {
        grip = now;
        from = settings.current.start();
        return;
      }
      const ratio = grip.span > 0 ? now.span / grip.span : 1;
      const placement = zoomAt(from, fromMiddle(grip), fromMiddle(now), ratio);
      settings.current.move(placement, now.fingers > 1);
    },
    onPanResponderRelease: () => settings.current.end(),
    onPanResponderTerminate: () => settings.current.end(),
  });
}
