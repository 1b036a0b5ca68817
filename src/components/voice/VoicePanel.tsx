// The panel over the whole screen during a recording.
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { useWindowSize } from '@/platform/layout/window';

import { Icon } from '../icon';
import { SoundWave } from './SoundWave';
import type { VoicePressState } from './VoicePress';

interface VoicePanelProps extends VoicePressState {
  /** Height of the area in which a release sends the message. */
  height?: number;
}

const GREEN = tint.green;
const RED = '#FF4F71';
/** Width ÷ height of the arc at the top of the send area. */
const ARC = 6.66;
const ARC_OVERHANG = 50;

/** Radius of the circle whose arc has this width and height. */
const radiusOf = (width: number, height: number) => (width * width) / 4 / (2 * height) + height / 2;

export function VoicePanel({ isCancelling, countdown, height = 200 }: VoicePanelProps) {
  const color = isCancelling ? RED : GREEN;
  const { width } = useWindowSize();
  const arcHeight = (width + ARC_OVERHANG) / ARC;
  const radius = radiusOf(width, arcHeight);
  return (
    <View style={styles.panel}>
      <View style={styles.middle}>
        <View style={[styles.box, { backgroundColor: color }]}>
          {countdown === null ? (
            <SoundWave />
          ) : (
            <Text style={styles.countdown}>{countdown}&quot;后将停止录音</Text>
          )}
        </View>
        <Icon name="icon-df-diy-triangle" height={12} color={color} />
      </View>
      <Hint text={isCancelling ? '松开 取消' : ''} />
      <View style={[styles.cancel, isCancelling && styles.cancelActive]}>
        <Icon
          name="icon-df-close3"
          size={30}
          color={isCancelling ? 'rgba(0,0,0,.6)' : 'rgba(255,255,255,.6)'}
        />
      </View>
      <Hint text={isCancelling ? '' : '松开 发送'} style={styles.sendHint} />
      <View style={[styles.area, { height: arcHeight + height - width / ARC }]}>
        <View
          style={[
            styles.arc,
            {
              left: width / 2 - radius,
              width: radius * 2,
              height: radius * 2,
              borderRadius: radius,
              backgroundColor: isCancelling ? '#3a3a3a' : '#bbb',
            },
          ]}
        />
        <Icon name="icon-maikefeng1" size={34} color="#666" />
      </View>
    </View>
  );
}

/** With a background, since the chat's messages are visible through the panel. */
const Hint = ({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.hint, text !== '' && styles.hintGround, style]}>
    <Text style={styles.hintText}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', pointerEvents: 'none', userSelect: 'none' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: 220,
    height: 90,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
  },
  countdown: { color: tint.white, fontSize: 16 },
  hint: { height: 30, paddingHorizontal: space.apart, justifyContent: 'center', borderRadius: 15 },
  hintGround: { backgroundColor: 'rgba(0,0,0,.7)' },
  hintText: { fontSize: 16, lineHeight: 24, color: '#dcdcdc' },
  sendHint: { marginBottom: space.apart },
  cancel: {
    width: 80,
    height: 80,
    borderRadius: 40,
    marginVertical: space.apart,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,.3)',
  },
  cancelActive: { backgroundColor: 'rgba(255,255,255,.8)' },
  area: { width: '100%', overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  arc: { position: 'absolute', top: 0 },
});
