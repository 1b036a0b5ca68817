// The top of the activity's page: the slogan, the prize, and the recent winners.
import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';

import { useFocused } from '@/app/useFocused';
import { GradientText } from '@/platform/drawing/GradientText';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { SvgView } from '@/platform/drawing/SvgView';
import { isNativeDriver } from '@/platform/layout/animation';
import { useLoop } from '@/platform/layout/useLoop';
import { useWindowSize } from '@/platform/layout/window';

import { CAR, RAYS, SHOWER } from './pictures';
import type { RedList } from './redList';
import { type ScrollTop, useScrolledPast } from './scrollTop';
import { Winners } from './Winners';

interface Props {
  winners: RedList['adArray'];
  scrollTop: ScrollTop;
}

const SLOGAN = '邀好友 抽豪车';

export function Banner({ winners, scrollTop }: Props) {
  const { width } = useWindowSize();
  const car = { width: width * 0.8, height: (width * 0.8) / CAR.shape };
  const top = GOD.APP_TOP_HEIGHT;
  const height = top + SLOGAN_HEIGHT + car.height + WINNERS_HEIGHT;
  const isPast = useScrolledPast(scrollTop, height);
  const isSeen = useFocused() && !isPast;
  const fontSize = Math.min(44, width * 0.115);
  return (
    <LinearGradient
      colors={['#ff5a3c', '#f02a2f', '#c9102a']}
      style={[styles.banner, { height, paddingTop: top }]}
    >
      <View style={[styles.rays, { top: top + SLOGAN_HEIGHT + car.height / 2 - width }]}>
        <SvgView markup={RAYS} width={2 * width} height={2 * width} />
      </View>
      <Shower width={width} isFalling={isSeen} />
      <View style={styles.slogan}>
        <View>
          <Text aria-hidden style={[styles.letters, styles.depth, { fontSize }]}>
            {SLOGAN}
          </Text>
          <GradientText
            colors={['#fff7cf', '#ffd65c', '#fff1b0', '#ffc43a']}
            style={[styles.letters, { fontSize }]}
          >
            {SLOGAN}
          </GradientText>
        </View>
      </View>
      <DrivingIn from={-width}>
        <SvgView markup={CAR.markup} {...car} />
      </DrivingIn>
      <View style={styles.winners}>
        <Winners people={winners} isMoving={isSeen} />
      </View>
    </LinearGradient>
  );
}

const FALL = 14_000;

function Shower({ width, isFalling }: { width: number; isFalling: boolean }) {
  const fall = useLoop(FALL, isFalling);
  const height = width / SHOWER.shape;
  const translateY = fall.interpolate({ inputRange: [0, 1], outputRange: [-height, 0] });
  return (
    <Animated.View style={[styles.shower, { transform: [{ translateY }] }]}>
      {[0, 1].map((part) => (
        <SvgView key={part} markup={SHOWER.markup} width={width} height={height} />
      ))}
    </Animated.View>
  );
}

function DrivingIn({ from, children }: { from: number; children: React.ReactNode }) {
  const translateX = useRef(new Animated.Value(from)).current;
  useEffect(() => {
    const drive = Animated.timing(translateX, {
      toValue: 0,
      delay: 200,
      duration: 900,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: isNativeDriver,
    });
    drive.start();
    return () => drive.stop();
  }, [translateX]);
  return <Animated.View style={{ transform: [{ translateX }] }}>{children}</Animated.View>;
}

const SLOGAN_HEIGHT = 64;
const WINNERS_HEIGHT = 120;

const styles = StyleSheet.create({
  banner: {
    alignItems: 'center',
    borderBottomLeftRadius: 28,
    borderBottomRightRadius: 28,
    overflow: 'hidden',
  },
  rays: { position: 'absolute', opacity: 0.14 },
  shower: { position: 'absolute', top: 0, left: 0 },
  slogan: { height: SLOGAN_HEIGHT, justifyContent: 'center' },
  letters: { fontFamily: 'AlimamaShuHeiTi', lineHeight: 56 },
  depth: { position: 'absolute', top: 2.5, color: '#8a0014' },
  winners: {
    width: '100%',
    height: WINNERS_HEIGHT,
    flexDirection: 'row',
    justifyContent: 'center',
    paddingTop: 19,
  },
});
