// A bar that fills from both ends: shares already bought back on the left, waiting shares on the right.
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { fmt2Money } from '@/utils/number';

import type { BuyBackShares } from './buyBack';

const MOTION = { delay: 200, duration: 1500, easing: Easing.out(Easing.cubic) };

export function BuyBackBar({ bought, waiting }: BuyBackShares) {
  // Without coloured parts, the texts are on the pale background and must be dark.
  const isEmpty = bought + waiting === 0;
  const textStyle = [styles.text, isEmpty && styles.dark];
  return (
    <View style={styles.bar}>
      <Part share={bought} color={tint.red} side="left" />
      <Part share={waiting} color="#01AE90" side="right" />
      <View style={styles.texts}>
        <Text style={textStyle}>{`已回购${fmt2Money(bought * 100, 2)}%`}</Text>
        <Text style={textStyle}>{`待回购${fmt2Money(waiting * 100, 2)}%`}</Text>
      </View>
    </View>
  );
}

interface PartProps {
  share: number;
  color: string;
  side: 'left' | 'right';
}

function Part({ share, color, side }: PartProps) {
  const length = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    // The native driver can't animate a width.
    const motion = Animated.timing(length, { ...MOTION, toValue: share, useNativeDriver: false });
    motion.start();
    return () => motion.stop();
  }, [share, length]);
  const width = length.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return <Animated.View style={[styles.part, { width, backgroundColor: color, [side]: 0 }]} />;
}

const styles = StyleSheet.create({
  bar: { height: 26, borderRadius: 4, overflow: 'hidden', backgroundColor: '#dcdcdc' },
  part: { position: 'absolute', top: 0, bottom: 0 },
  texts: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.near,
  },
  text: { fontSize: 11, color: tint.white },
  dark: { color: tint.soft },
});
