// The small picture of a video call. A tap exchanges it with the large picture.
import { Animated, StyleSheet } from 'react-native';

import { CallVideo } from '@/platform/calls/CallVideo';
import { useWindowSize } from '@/platform/layout/window';
import { dragStyle } from '@/platform/touch/dragStyle';
import { between } from '@/utils/between';

import { callControl } from './CallControl';
import { useTile } from './useTile';

const WIDTH = 120;
const EDGE = 15;
const SIDE = 5;
/** In px. If the user drops the picture this close to a side, it moves to that side. */
const PULL = 60;
const BOTTOM = 190;

/** Width of the picture with its margin. */
export const SMALL_PICTURE = WIDTH + EDGE;

export function RTCVideoPopMiniView({ uid }: { uid: number }) {
  const { width, height } = useWindowSize();
  const right = width - WIDTH - EDGE;
  const tile = useTile(
    { x: right, y: GOD.APP_STATUSBAR_HEIGHT + EDGE },
    ({ x, y }) => ({
      x: x < PULL ? SIDE : x > right - PULL ? right : x,
      y: between(y, EDGE, height - BOTTOM),
    }),
    () => callControl.change({ localVideoIsMini: !callControl.state.localVideoIsMini }),
  );
  return (
    <Animated.View
      accessible
      accessibilityRole="button"
      accessibilityLabel="切换画面"
      style={[styles.tile, dragStyle, tile.move]}
      {...tile.handlers}
    >
      <CallVideo uid={uid} isOnTop style={styles.picture} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tile: {
    position: 'absolute',
    width: WIDTH,
    height: 160,
    backgroundColor: '#222',
    boxShadow: '0 0 8px rgba(0,0,0,.3)',
  },
  picture: { flex: 1, pointerEvents: 'none' },
});
