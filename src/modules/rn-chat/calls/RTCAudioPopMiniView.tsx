// The small tile of a minimised voice call. The user can use the app below it.
import { Animated, StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { useWindowSize } from '@/platform/layout/window';
import { dragStyle } from '@/platform/touch/dragStyle';
import { between } from '@/utils/between';

import { RTCWindowType } from '../constants';
import { callColors, Receiver } from './CallButton';
import { callControl } from './CallControl';
import { isConnected } from './callState';
import { TimerClock } from './TimerClock';
import { useTile } from './useTile';

const SIDE = 90;
const EDGE = 5;
const TOP = 100;
const BOTTOM = 190;

export function RTCAudioPopMiniView() {
  const { width, height } = useWindowSize();
  const tile = useTile(
    { x: EDGE, y: GOD.APP_STATUSBAR_HEIGHT + height * 0.4 },
    ({ x, y }) => ({
      x: x + SIDE / 2 > width / 2 ? width - SIDE - EDGE : EDGE,
      y: between(y, TOP, height - BOTTOM),
    }),
    () => callControl.change({ window: RTCWindowType.Full }),
  );
  return (
    <Animated.View
      accessible
      accessibilityRole="button"
      accessibilityLabel="返回通话"
      style={[styles.tile, dragStyle, tile.move]}
      {...tile.handlers}
    >
      <View style={styles.box}>
        <Receiver size={22} color={callColors.accept} />
        {isConnected(callControl.state) && <TimerClock style={styles.clock} />}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tile: {
    position: 'absolute',
    width: SIDE,
    height: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  box: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 15,
    backgroundColor: tint.white,
    boxShadow: '0 0 8px rgba(0,0,0,.2)',
  },
  clock: { fontSize: 16, color: callColors.accept },
});
