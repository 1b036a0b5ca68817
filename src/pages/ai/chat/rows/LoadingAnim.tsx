// Three dots that light up one after another until an answer arrives.
import { useEffect, useRef } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { tint } from '@/app/look';

interface Props {
  /** Diameter of each dot. */
  size?: number;
  style?: StyleProp<ViewStyle>;
}

const STEP = 200;
const SHADES = [tint.white, '#9b9b9b', '#737373'];
const DOTS = [0, 1, 2];

/** At each step, the shades move to the next dot. */
const shadeOf = (dot: number, step: number) => SHADES[(dot - step + DOTS.length) % DOTS.length]!;

export function LoadingAnim({ size = 5, style }: Props) {
  const step = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    let count = 0;
    const timer = setInterval(() => step.setValue(++count % DOTS.length), STEP);
    return () => clearInterval(timer);
  }, [step]);

  return (
    <View accessible accessibilityLabel="正在思考" style={[styles.row, style]}>
      {DOTS.map((dot) => (
        <Animated.View
          key={dot}
          style={[
            styles.dot,
            {
              width: size,
              height: size,
              borderRadius: size / 2,
              backgroundColor: step.interpolate({
                inputRange: DOTS,
                outputRange: DOTS.map((at) => shadeOf(dot, at)),
              }),
            },
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  dot: { marginHorizontal: 2, opacity: 0.6 },
});
