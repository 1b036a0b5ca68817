// The line of a player: how much has been played, and where a finger drags it to.
import { useRef, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { dragStyle } from '@/platform/touch/dragStyle';
import { between } from '@/utils/between';

interface SeekBarProps {
  /** Share of the whole, from 0 to 1. */
  value: number;
  onMove(share: number): void;
  onRelease(share: number): void;
}

export function SeekBar(props: SeekBarProps) {
  const latest = useRef(props);
  latest.current = props;
  const width = useRef(0);
  const [responder] = useState(() => {
    let start = 0;
    const share = (dx: number) => between((start + dx) / (width.current || 1), 0, 1);
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant({ nativeEvent }) {
        start = nativeEvent.locationX;
        latest.current.onMove(share(0));
      },
      onPanResponderMove: (_event, { dx }) => latest.current.onMove(share(dx)),
      onPanResponderRelease: (_event, { dx }) => latest.current.onRelease(share(dx)),
      onPanResponderTerminate: (_event, { dx }) => latest.current.onRelease(share(dx)),
    });
  });

  const filled = `${between(props.value, 0, 1) * 100}%` as const;
  return (
    <View
      style={[dragStyle, styles.area]}
      accessibilityLabel="进度"
      accessibilityRole="adjustable"
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width;
      }}
      {...responder.panHandlers}
    >
      <View style={styles.track}>
        <View style={[styles.fill, { width: filled }]} />
      </View>
      <View style={[styles.knob, { left: filled }]} />
    </View>
  );
}

const KNOB = 14;

const styles = StyleSheet.create({
  area: { flex: 1, height: 36, justifyContent: 'center' },
  track: {
    height: 3,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,.35)',
    pointerEvents: 'none',
  },
  fill: { height: '100%', backgroundColor: tint.white },
  knob: {
    position: 'absolute',
    width: KNOB,
    height: KNOB,
    marginLeft: -KNOB / 2,
    borderRadius: KNOB / 2,
    backgroundColor: tint.white,
    pointerEvents: 'none',
  },
});
