// How a picture follows one or two fingers. Positions count from the middle of the view in which it lies.
import { PanResponder } from 'react-native';

import { type Grip, gripOf } from '@/platform/touch/grip';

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
  /** The middle of the view in the window. */
  middle(): Point;
}

/** What lay under the fingers stays under them. */
export function zoomAt(placement: Placement, from: Point, to: Point, ratio: number): Placement {
  return {
    x: to.x - (from.x - placement.x) * ratio,
    y: to.y - (from.y - placement.y) * ratio,
    scale: placement.scale * ratio,
  };
}

export function createPinch(settings: () => PinchSettings) {
  let grip: Grip;
  let from: Placement;
  return PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant(event) {
      grip = gripOf(event, settings().middle());
      from = settings().start();
      settings().touch?.();
    },
    onPanResponderMove(event) {
      const now = gripOf(event, settings().middle());
      if (now.fingers !== grip.fingers) {
        grip = now;
        from = settings().start();
        return;
      }
      const ratio = grip.span > 0 ? now.span / grip.span : 1;
      settings().move(zoomAt(from, grip, now, ratio), now.fingers > 1);
    },
    onPanResponderRelease: () => settings().end(),
    onPanResponderTerminate: () => settings().end(),
  });
}
