// A line that runs through when it is longer than its place.
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';

import { isNativeDriver } from '@/platform/layout/animation';

const GAP = 60;
/** In px for a second. */
const SPEED = 40;
const PAUSE = 1000;
/** Wide enough for any line, which is then measured. */
const ROOM = 20_000;

export function Marquee({ text }: { text: string }) {
  const line = text.replace(/\s+/g, ' ');
  const [room, setRoom] = useState(0);
  const [width, setWidth] = useState(0);
  const offset = useRef(new Animated.Value(0)).current;
  const isLong = room > 0 && width > room;
  useEffect(() => {
    if (!isLong) return undefined;
    const way = width + GAP;
    const run = Animated.loop(
      Animated.timing(offset, {
        toValue: -way,
        duration: (way / SPEED) * 1000,
        delay: PAUSE,
        easing: Easing.linear,
        useNativeDriver: isNativeDriver,
        // The lists of a browser wait for interactions to end.
        isInteraction: false,
      }),
    );
    run.start();
    return () => {
      run.stop();
      offset.setValue(0);
    };
  }, [isLong, offset, width]);
  return (
    <View style={styles.box} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      <Animated.View style={[styles.line, { transform: [{ translateX: offset }] }]}>
        <Text
          style={styles.text}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {line}
        </Text>
        {isLong && (
          <Text aria-hidden style={[styles.text, styles.next]}>
            {line}
          </Text>
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, height: 20, overflow: 'hidden', pointerEvents: 'none' },
  line: { position: 'absolute', width: ROOM, flexDirection: 'row' },
  text: { fontSize: 14, lineHeight: 20, color: '#ffffff' },
  next: { marginLeft: GAP },
});
