// Confetti that flies out of the middle once and falls down over the whole box.
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { isNativeDriver } from '@/platform/layout/animation';

interface Props {
  width: number;
  height: number;
  onEnd(): void;
}

const DURATION = 1800;
const COUNT = 26;
const COLORS = ['#ff5a4d', '#ffb400', '#2fbf71', '#3d8bff', '#ff7fb0'];

/** The flight of each piece. Calculated rather than random, so that the pieces are always spread evenly. */
const pieces = Array.from({ length: COUNT }, (_, index) => {
  const angle = (index * 2.4) % (2 * Math.PI);
  return {
    color: COLORS[index % COLORS.length]!,
    x: Math.cos(angle) * (0.25 + (index % 5) * 0.07),
    rise: 0.12 + (index % 7) * 0.05,
    turns: `${(index % 2 ? 1 : -1) * (360 + index * 25)}deg`,
    isRound: index % 3 === 0,
  };
});

export function Confetti({ width, height, onEnd }: Props) {
  const progress = useRef(new Animated.Value(0)).current;
  const latestEnd = useRef(onEnd);
  latestEnd.current = onEnd;
  useEffect(() => {
    const flight = Animated.timing(progress, {
      toValue: 1,
      duration: DURATION,
      easing: Easing.linear,
      useNativeDriver: isNativeDriver,
    });
    flight.start(({ finished }) => finished && latestEnd.current());
    return () => flight.stop();
  }, [progress]);

  const along = (outputRange: number[] | string[], inputRange = [0, 1]) =>
    progress.interpolate({ inputRange, outputRange });
  return (
    <View style={styles.layer}>
      {pieces.map(({ color, x, rise, turns, isRound }, index) => {
        const top = -rise * height;
        const transform = [
          { translateX: along([0, x * width, x * 1.15 * width], [0, 0.3, 1]) },
          { translateY: along([0, top, top * 0.7, height * 0.6], [0, 0.25, 0.4, 1]) },
          { rotate: along(['0deg', turns]) },
        ];
        const opacity = along([1, 1, 0], [0, 0.8, 1]);
        return (
          <Animated.View
            key={index}
            style={[
              styles.piece,
              isRound && styles.round,
              { backgroundColor: color, opacity, transform },
            ]}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  piece: { position: 'absolute', width: 7, height: 12, borderRadius: 1 },
  round: { height: 7, borderRadius: 3.5 },
});
