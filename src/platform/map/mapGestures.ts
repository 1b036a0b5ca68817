// Moves and zooms the map by touch.
import { type GestureResponderEvent, PanResponder } from 'react-native';

import { debounceFn } from '@/utils/timing';

import { type Grip, gripOf } from '../touch/grip';
import type { MapCamera } from './MapCamera';

interface MapGestures {
  camera: MapCamera;
  size(): { width: number; height: number };
  /** Receives the distance from the map's middle in px, to the right and down. */
  onTap(dx: number, dy: number): void;
}

const TAP_REACH = 8;
const DOUBLE_TAP = 280;
/** In ms: a finger that did not move for this long before it was lifted does not push the map. */
const REST = 80;

export function createMapGestures({ camera, size, onTap }: MapGestures) {
  /** The map's middle in the window. Calculated at each touch, since the map may have moved since its layout. */
  let middle = { x: 0, y: 0 };
  let start: Grip;
  let grip: Grip;
  let movedAt = 0;
  let wasPinched = false;
  /** A tap that stops a moving map does not select a marker. */
  let hasStoppedMap = false;
  let lastTap = 0;
  const tapLater = debounceFn(onTap, { wait: DOUBLE_TAP });

  const fromMiddle = ({ x, y }: Grip) => [x - middle.x, y - middle.y] as const;

  const tap = (dx: number, dy: number) => {
    const isDouble = Date.now() - lastTap < DOUBLE_TAP;
    lastTap = isDouble ? 0 : Date.now();
    if (isDouble) {
      tapLater.cancel();
      camera.easeZoom(1, dx, dy);
    } else tapLater(dx, dy);
  };

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant(event) {
      middle = middleOf(event, size());
      start = grip = gripOf(event);
      wasPinched = false;
      hasStoppedMap = camera.hold();
    },
    onPanResponderMove(event) {
      const next = gripOf(event);
      // Adding or lifting a finger changes the middle between the fingers, but must not move the map.
      if (grip.fingers === next.fingers) {
        camera.panBy(next.x - grip.x, next.y - grip.y);
        if (next.span && grip.span) {
          camera.zoomBy(Math.log2(next.span / grip.span), ...fromMiddle(next));
        }
      }
      wasPinched ||= next.fingers > 1;
      grip = next;
      movedAt = Date.now();
    },
    onPanResponderRelease(_event, { dx, dy, vx, vy }) {
      camera.letGo();
      if (wasPinched) return;
      const isMoved = Math.hypot(dx, dy) >= TAP_REACH;
      if (!isMoved && !hasStoppedMap) tap(...fromMiddle(start));
      else if (isMoved && Date.now() - movedAt < REST) camera.push(vx, vy);
    },
    onPanResponderTerminate: () => camera.letGo(),
  });

  return { panHandlers, end: tapLater.cancel };
}

function middleOf(
  { nativeEvent: { pageX, pageY, locationX, locationY } }: GestureResponderEvent,
  { width, height }: { width: number; height: number },
) {
  return { x: pageX - locationX + width / 2, y: pageY - locationY + height / 2 };
}
