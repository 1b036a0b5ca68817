// The bubble of a voice message, which plays at a tap.
import { memo, type RefObject, useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, Text, View } from 'react-native';

import { space } from '@/app/look';
import { useWindowSize } from '@/platform/layout/window';

import { bubbleColors } from '../bubble/bubbleColors';
import { SendMark } from '../bubble/SendMark';
import { Tail } from '../bubble/Tail';
import { Icon } from '../icon';
import { Touch } from '../Touch';
import AudioPlayAnim from './AudioPlayAnim';
import { bubbleWidth } from './bubbleWidth';
import { findSound, type SoundPlaces } from './findSound';
import { usePlayback } from './usePlayback';

export interface VoiceBody extends SoundPlaces {
  /** In seconds. */
  duration?: number;
}

export interface MsgVoiceProps {
  body: VoiceBody;
  loadStatus?: number;
  /** Sends the message again. */
  onReset?: () => void;
  isSelf?: boolean;
  msgId?: string;
  time?: number | string;
  type?: string;
  onOpenMenu?: (event: GestureResponderEvent, bubble: RefObject<View | null>) => void;
  /** Shows the bubble's tail. */
  triangle?: boolean;
}

const { own, others, ink: INK } = bubbleColors;
const ICON_SIZE = 24;

export function MsgVoice(props: MsgVoiceProps) {
  const { body, isSelf = false, triangle = true, onOpenMenu } = props;
  const { isPlaying, toggle } = usePlayback(() => findSound(body));
  const bubble = useRef<View>(null);
  const { width } = useWindowSize();
  const icon = isPlaying ? (
    <AudioPlayAnim play size={ICON_SIZE} color={INK} rotate={isSelf} />
  ) : (
    <Icon
      name="icon-df-diy-audio-play"
      size={ICON_SIZE}
      color={INK}
      style={isSelf && styles.turned}
    />
  );
  const duration = Number(body.duration) || 0;
  const seconds = Math.floor(duration);
  return (
    <View style={styles.row}>
      <SendMark {...props} />
      <Touch
        ref={bubble}
        accessibilityLabel={`语音 ${seconds} 秒`}
        aria-busy={isPlaying}
        style={[
          styles.bubble,
          isSelf ? styles.own : styles.others,
          { minWidth: bubbleWidth(duration, width) },
        ]}
        onPress={toggle}
        onLongPress={(event) => onOpenMenu?.(event, bubble)}
      >
        {triangle && <Tail isSelf={isSelf} color={isSelf ? own : others} />}
        {!isSelf && icon}
        <Text style={styles.duration}>{seconds}&quot;</Text>
        {isSelf && icon}
      </Touch>
    </View>
  );
}

/** Lists reuse rows. With the key, the new message in a row does not get the playback state of the old one. */
export const MemorizedAudio = memo(
  (props: MsgVoiceProps) => <MsgVoice key={props.msgId} {...props} />,
  (last, next) =>
    last.msgId === next.msgId &&
    last.time === next.time &&
    last.type === next.type &&
    last.loadStatus === next.loadStatus,
);
MemorizedAudio.displayName = 'MemorizedAudio';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    minHeight: 45,
    borderRadius: 6,
    userSelect: 'none',
  },
  own: {
    justifyContent: 'flex-end',
    paddingLeft: 20,
    paddingRight: space.apart,
    backgroundColor: own,
  },
  others: {
    justifyContent: 'flex-start',
    paddingLeft: space.apart,
    paddingRight: 20,
    backgroundColor: others,
  },
  turned: { transform: [{ rotate: '180deg' }] },
  duration: { fontSize: 16, lineHeight: 24, color: INK },
});
