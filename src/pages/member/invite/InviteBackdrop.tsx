// The background of all invitations: an evening sky with rays and confetti.
import { StyleSheet, View } from 'react-native';

import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { SvgView } from '@/platform/drawing/SvgView';
import { useWindowSize } from '@/platform/layout/window';

const RAYS = Array.from(
  { length: 9 },
  (_, index) => `<path d="M195 0 ${-180 + index * 90} 844h49z"/>`,
).join('');

const CONFETTI = [
  [34, 130, 20],
  [352, 96, -30],
  [306, 214, 40],
  [62, 300, -15],
  [372, 420, 25],
  [22, 520, 35],
  [338, 640, -20],
]
  .map(
    ([x, y, turn], index) =>
      `<rect x="${x}" y="${y}" width="12" height="6" rx="2" transform="rotate(${turn} ${x} ${y})" fill="${index % 2 ? '#ffe08a' : '#fff'}"/>`,
  )
  .join('');

const PATTERN = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 844" preserveAspectRatio="xMidYMin slice"><g fill="#fff" opacity=".07">${RAYS}</g><g opacity=".75">${CONFETTI}</g></svg>`;

export function InviteBackdrop() {
  const window = useWindowSize();
  return (
    <View style={styles.cover}>
      <LinearGradient colors={['#ffa64d', '#ff6f25']} style={StyleSheet.absoluteFill} />
      <SvgView markup={PATTERN} {...window} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
