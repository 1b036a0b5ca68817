// The progress line at the bottom of a video, and the strip above it on which the user drags to seek. Progress and
// drags render only the line's fill and the time again.
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

import { tint } from '@/app/look';
import { type AreaProps, TouchArea } from '@/components/Touch';
import { seekable } from '@/components/video/seekable';
import { useSeekDrag } from '@/components/video/useSeekDrag';
import { useWindowSize } from '@/platform/layout/window';
import { dragStyle } from '@/platform/touch/dragStyle';

import { seekLabel, seekTime } from './seekTime';

/** Times are in seconds. */
export interface VideoSeekBarHandle {
  /** The current time; ignored while the user seeks. */
  setValue(time: number): void;
  setDuration(duration: number): void;
  setPaused(isPaused: boolean): void;
}

interface Props {
  ref?: Ref<VideoSeekBarHandle>;
  /** Default: the width of the window. */
  width?: number;
  /** Content of the strip. */
  children?: ReactNode;
  onPress?(): void;
  touchProps?: AreaProps;
  /** Called when the user begins to seek, and when the finger is lifted. */
  onMove?(isReleased: boolean, time: number): void;
  style?: StyleProp<ViewStyle>;
  barStyle?: StyleProp<ViewStyle>;
  wrapStyle?: StyleProp<ViewStyle>;
}

export function VideoSeekBar({ ref, onMove, children, ...look }: Props) {
  const { width: windowWidth } = useWindowSize();
  const { width = windowWidth } = look;
  const video = useRef({ time: 0, duration: 0 }).current;
  const [played] = useState(() => new Animated.Value(0));
  const [isPaused, setPaused] = useState(false);
  const [isDragging, setDragging] = useState(false);
  const dragged = useRef(false);
  const label = useRef<SeekTimeLabelHandle>(null);
  const strip = useRef<StripHandle>(null);

  const show = (time: number) => {
    video.time = time;
    const share = video.duration > 0 ? time / video.duration : 0;
    played.setValue(share);
    strip.current?.setValue(share);
  };
  const seek = (share: number) => {
    show(seekTime(share, video.duration));
    label.current?.setValue(video.time, video.duration);
  };
  useImperativeHandle(ref, () => ({
    setValue(time) {
      if (!dragged.current) show(time);
    },
    setDuration(duration) {
      video.duration = duration;
      show(video.time);
    },
    setPaused,
  }));

  const handlers = useSeekDrag({
    width,
    start() {
      if (video.duration <= 0) return null;
      dragged.current = true;
      setDragging(true);
      onMove?.(false, video.time);
      return video.time / video.duration;
    },
    onMove: seek,
    onRelease() {
      dragged.current = false;
      setDragging(false);
      onMove?.(true, video.time);
    },
  });

  return (
    <View style={[styles.area, look.style]}>
      <View style={[styles.label, !isDragging && styles.hidden]}>
        <SeekTimeLabel ref={label} />
      </View>
      <View style={[styles.bar, { width }, isDragging && styles.thick, look.barStyle]}>
        <Animated.View
          testID="played"
          style={[
            styles.played,
            (isDragging || isPaused) && styles.clear,
            isDragging && styles.round,
            {
              width: played.interpolate({
                inputRange: [0, 1],
                outputRange: ['0%', '100%'],
                extrapolate: 'clamp',
              }),
            },
          ]}
        />
      </View>
      <Strip
        ref={strip}
        style={[dragStyle, styles.strip, look.wrapStyle]}
        onSeek={(share) => {
          seek(share);
          onMove?.(true, video.time);
        }}
        {...handlers}
      >
        <TouchArea {...look.touchProps} onPress={look.onPress}>
          {children}
        </TouchArea>
      </Strip>
    </View>
  );
}

interface StripHandle {
  setValue(share: number): void;
}

interface StripProps extends ViewProps {
  ref: Ref<StripHandle>;
  onSeek(share: number): void;
}

/** Screen readers and arrow keys seek on the strip. It counts whole percents, so that few progress events render it. */
function Strip({ ref, onSeek, ...view }: StripProps) {
  const [share, setShare] = useState(0);
  useImperativeHandle(ref, () => ({
    setValue: (now) => setShare(Math.round(now * 100) / 100),
  }));
  return <View {...view} {...seekable(share, onSeek)} />;
}

interface SeekTimeLabelHandle {
  setValue(time: number, duration: number): void;
}

function SeekTimeLabel({ ref }: { ref: Ref<SeekTimeLabelHandle> }) {
  const [text, setText] = useState('');
  useImperativeHandle(ref, () => ({
    setValue: (time, duration) => setText(seekLabel(time, duration)),
  }));
  return <Text style={styles.time}>{text}</Text>;
}

const FAINT = 'rgba(255,255,255,.1)';

const styles = StyleSheet.create({
  area: { width: '100%', pointerEvents: 'box-none' },
  label: { height: 80, alignItems: 'center', pointerEvents: 'none' },
  hidden: { opacity: 0 },
  time: { fontSize: 20, fontVariant: ['tabular-nums'], color: tint.white },
  bar: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    height: 2,
    backgroundColor: FAINT,
    pointerEvents: 'none',
  },
  thick: { height: 10 },
  played: { height: '100%', borderRadius: 2, backgroundColor: FAINT },
  clear: { backgroundColor: '#D7D7D7' },
  round: { borderRadius: 5 },
  strip: { width: '100%', minHeight: 5 },
});
