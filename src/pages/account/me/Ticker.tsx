// Headlines that take turns, one line at a time.
import { useEffect, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';

import { isNativeDriver } from '@/platform/animation';

const HEIGHT = 30;
const PAUSE = 3500;
const CHANGE = 400;

export function Ticker({
  lines,
  width,
  onPress,
}: {
  lines: string[];
  width: number;
  onPress(index: number): void;
}) {
  const [index, setIndex] = useState(0);
  const slide = useRef(new Animated.Value(0)).current;
  const count = lines.length;
  useEffect(() => {
    if (count < 2) return undefined;
    const timer = setInterval(() => {
      Animated.timing(slide, {
        toValue: -HEIGHT,
        duration: CHANGE,
        useNativeDriver: isNativeDriver,
      }).start(({ finished }) => {
        if (!finished) return;
        slide.setValue(0);
        setIndex((current) => (current + 1) % count);
      });
    }, PAUSE);
    return () => {
      clearInterval(timer);
      slide.stopAnimation();
    };
  }, [count, slide]);

  if (!count) return <View style={{ width, height: HEIGHT }} />;
  const shown = index % count;
  return (
    <Pressable style={[styles.window, { width }]} onPress={() => onPress(shown)}>
      <Animated.View style={{ transform: [{ translateY: slide }] }}>
        {[lines[shown], lines[(shown + 1) % count]].map((line, place) => (
          <Text key={place} numberOfLines={1} style={styles.line}>
            {line}
          </Text>
        ))}
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  window: { height: HEIGHT, overflow: 'hidden' },
  line: { height: HEIGHT, lineHeight: HEIGHT, fontSize: 13, color: '#3c4a5e' },
});
