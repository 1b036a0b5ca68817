// Turns fingers into moves of the map.
import {
  type GestureResponderEvent,
  PanResponder,
  type PanResponderGestureState,
} from 'react-native';

import { gripOf } from '../media/pinch';
import type { MapCamera } from './MapCamera';

interface MapGestures {
  camera: MapCamera;
  /** Where a point of the window lies, seen from the map's middle. */
  fromMiddle(x: number, y: number): readonly [dx: number, dy: number];
  onTap(dx: number, dy: number): void;
}

const TAP_REACH = 8;
const DOUBLE_TAP = 280;
/** A finger that has rested so long before it lets go pushes nothing. */
const REST = 80;

export function createMapGestures({ camera, fromMiddle, onTap }: MapGestures) {
  let grip: ReturnType<typeof gripOf> | null = null;
  let movedAt = 0;
  let wasPinched = false;
  let lastTap = 0;
  let tapTimer: ReturnType<typeof setTimeout> | undefined;

  const tap = (dx: number, dy: number) => {
    clearTimeout(tapTimer);
    const isDouble = Date.now() - lastTap < DOUBLE_TAP;
    lastTap = isDouble ? 0 : Date.now();
    if (isDouble) camera.easeZoom(1, dx, dy);
    else tapTimer = setTimeout(() => onTap(dx, dy), DOUBLE_TAP);
  };

  const end = (
    _event: GestureResponderEvent,
    { dx, dy, vx, vy, x0, y0 }: PanResponderGestureState,
  ) => {
    grip = null;
    camera.letGo();
    if (wasPinched) return;
    if (Math.hypot(dx, dy) < TAP_REACH) tap(...fromMiddle(x0, y0));
    else if (Date.now() - movedAt < REST) camera.push(vx, vy);
  };

  return PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant(event) {
      grip = gripOf(event);
      wasPinched = false;
      camera.hold();
    },
    onPanResponderMove(event) {
      const next = gripOf(event);
      // A finger that comes or goes moves the middle between them, not the map.
      if (grip && grip.fingers === next.fingers) {
        camera.panBy(next.x - grip.x, next.y - grip.y);
        if (next.span && grip.span) {
          camera.zoomBy(Math.log2(next.span / grip.span), ...fromMiddle(next.x, next.y));
        }
      }
      wasPinched ||= next.fingers > 1;
      grip = next;
      movedAt = Date.now();
    },
    onPanResponderRelease: end,
    onPanResponderTerminate: end,
  }).panHandlers;
}
