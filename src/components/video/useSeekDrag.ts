// Handles drags on a player's progress bar. Every `share` is a part of the video, from 0 to 1.
import { useRef, useState } from 'react';
import { PanResponder } from 'react-native';

import { between } from '@/utils/between';

interface SeekDrag {
  /** Width of the progress bar. */
  width: number;
  /** Returns the share at which a drag starts; null if seeking is not possible. */
  start(touchX: number): number | null;
  onMove(share: number): void;
  /** Also called if the system interrupts the touch. */
  onRelease(share: number): void;
}

export function useSeekDrag(drag: SeekDrag) {
  const latest = useRef(drag);
  latest.current = drag;
  const [responder] = useState(() => {
    let start: number | null = null;
    let share = 0;
    /** Where the finger touched the bar, and how far it moved before the drag was recognised. */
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
      // A button on the bar keeps the touch until the finger moves.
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
