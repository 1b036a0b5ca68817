// Parts of the cropper: the turned picture, and the lines and corners of the frame.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { Picture } from '@/platform/pictures/Picture';
import type { Turn } from '@/platform/pictures/pickerTypes';
import { turnedSize } from '@/platform/pictures/turnedSize';

/** -1: left or top; 1: right or bottom. */
export const CORNERS: [across: number, down: number][] = [
  [-1, -1],
  [1, -1],
  [-1, 1],
  [1, 1],
];

interface TurnedPictureProps {
  uri: string;
  turn: Turn;
  width: number;
  height: number;
}

export function TurnedPicture({ uri, turn, width, height }: TurnedPictureProps) {
  const upright = turnedSize({ width, height }, turn);
  return (
    <View style={[styles.turned, { width, height }]}>
      <Picture
        source={{ uri }}
        style={{ ...upright, flexShrink: 0, transform: [{ rotate: `${turn}deg` }] }}
      />
    </View>
  );
}

/** Lines that divide the frame into thirds. */
export const Thirds = () => (
  <View style={styles.thirds}>
    <View style={styles.columns} />
    <View style={styles.rows} />
  </View>
);

const ARM = 20;
const THICKNESS = 3;

/** An L-shaped mark whose corner is at the centre of its parent. */
export const CornerMark = ({ across, down }: { across: number; down: number }) => (
  <View
    style={[
      styles.corner,
      across < 0 ? { borderLeftWidth: THICKNESS } : { borderRightWidth: THICKNESS },
      down < 0 ? { borderTopWidth: THICKNESS } : { borderBottomWidth: THICKNESS },
      {
        transform: [
          { translateX: (-across * (ARM - THICKNESS)) / 2 },
          { translateY: (-down * (ARM - THICKNESS)) / 2 },
        ],
      },
    ]}
  />
);

const LINE = { borderColor: 'rgba(255,255,255,.35)' };
const THIRD = '33.333%';

const styles = StyleSheet.create({
  turned: { alignItems: 'center', justifyContent: 'center' },
  thirds: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  columns: {
    ...LINE,
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: THIRD,
    right: THIRD,
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderRightWidth: StyleSheet.hairlineWidth,
  },
  rows: {
    ...LINE,
    position: 'absolute',
    left: 0,
    right: 0,
    top: THIRD,
    bottom: THIRD,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  corner: { width: ARM, height: ARM, borderColor: tint.white },
});
