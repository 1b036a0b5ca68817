// Headlines that take turns, one line at a time.
import { useEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';

import { isNativeDriver } from '@/platform/layout/animation';

const HEIGHT = 30;
const PAUSE = 3500;
const CHANGE = 400;

interface Props {
  lines: string[];
  onPress(index: number): void;
}

export function Ticker({ lines, onPress }: Props) {
  const slide = useRef(new Animated.Value(0)).current;
  const place = useRef(0);
  const count = lines.length;
  useEffect(() => {
    place.current = 0;
    slide.setValue(0);
    if (count < 2) return undefined;
    const timer = setInterval(() => {
      // Below the last line stands the first one again: from there it goes on unseen at the top.
      if (place.current === count) {
        place.current = 0;
        slide.setValue(0);
      }
      place.current += 1;
      Animated.timing(slide, {
        toValue: -HEIGHT * place.current,
        duration: CHANGE,
        useNativeDriver: isNativeDriver,
      }).start();
    }, PAUSE);
    return () => {
      clearInterval(timer);
      slide.stopAnimation();
    };
  }, [count, slide]);

  if (!count) return <View style={styles.window} />;
  return (
    <Pressable
      accessibilityRole="button"
      style={styles.window}
      onPress={() => onPress(place.current % count)}
    >
      <Animated.View style={{ transform: [{ translateY: slide }] }}>
        {[...lines, lines[0]].map((line, index) => (
          <Text key={index} numberOfLines={1} style={styles.line}>
            {line}
          </Text>
        ))}
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, height: HEIGHT, overflow: 'hidden' },
  line: { height: HEIGHT, lineHeight: HEIGHT, fontSize: 13, color: '#3c4a5e' },
});
