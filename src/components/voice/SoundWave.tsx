// An animated wave of bars that grow and shrink one after another.
import { Animated, StyleSheet, View } from 'react-native';

import { useLoop } from '@/platform/layout/useLoop';

const PERIOD = 1000;
const STEPS = 8;
const LOWEST = 0.15;
/** Maximum height of each bar: highest in the middle. */
const BARS = Array.from({ length: 17 }, (_, index) => 1 - Math.abs(index - 8) / 11);

export function SoundWave() {
  const phase = useLoop(PERIOD);

  return (
    <View style={styles.wave}>
      {BARS.map((height, index) => (
        <Animated.View
          key={index}
          style={[styles.bar, { transform: [{ scaleY: riseOf(phase, index, height) }] }]}
        />
      ))}
    </View>
  );
}

function riseOf(phase: Animated.Value, index: number, height: number) {
  const inputRange = Array.from({ length: STEPS + 1 }, (_, step) => step / STEPS);
  const outputRange = inputRange.map((time) => {
    const swing = (Math.sin((time + index * 0.11) * 2 * Math.PI) + 1) / 2;
    return LOWEST + (height - LOWEST) * swing;
  });
  return phase.interpolate({ inputRange, outputRange });
}

const styles = StyleSheet.create({
  wave: { height: 60, flexDirection: 'row', alignItems: 'center', gap: 5 },
  bar: { width: 4, height: 44, borderRadius: 2, backgroundColor: 'rgba(255,255,255,.92)' },
});
