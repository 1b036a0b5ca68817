// The finger on a player's line: which share of the video it has dragged the line to, from 0 to 1.
import { useRef, useState } from 'react';
import { PanResponder } from 'react-native';

import { between } from '@/utils/between';

interface SeekDrag {
  /** Width of the line. */
  width: number;
  /** The share at which a drag sets out; null where there is nothing to seek in. */
  start(touchX: number): number | null;
  onMove(share: number): void;
  /** Also when the touch is taken away. */
  onRelease(share: number): void;
}

export function useSeekDrag(drag: SeekDrag) {
  const latest = useRef(drag);
  latest.current = drag;
  const [responder] = useState(() => {
    let start: number | null = null;
    let share = 0;
    /** Where the finger came down, and how far it had moved before it was known to drag. */
    let downX = 0;
    let lead = 0;
    const move = (dx: number) => {
      if (start === null) return;
      share = between(start + (lead + dx) / (latest.current.width || 1), 0, 1);
      latest.current.onMove(share);
    };
    const release = () => {
      if (start !== null) latest.current.onRelease(share);
      start = null;
    };
    return PanResponder.create({
      onStartShouldSetPanResponderCapture({ nativeEvent }) {
        downX = nativeEvent.pageX;
        return false;
      },
      onStartShouldSetPanResponder: () => true,
      // What can be pressed within the line keeps a touch until it moves.
      onMoveShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant({ nativeEvent }, { x0 }) {
        lead = x0 - downX;
        start = latest.current.start(nativeEvent.locationX);
        move(0);
      },
      onPanResponderMove: (_event, { dx }) => move(dx),
      onPanResponderRelease: release,
      onPanResponderTerminate: release,
    });
  });
  return responder.panHandlers;
}
