// A video with controls. A tap shows or hides them; while the video plays they disappear after a few seconds.
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { VideoView } from '@/platform/video/VideoView';
import type { VideoHandle, VideoViewProps } from '@/platform/video/videoTypes';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { clockText } from './clockText';
import { VideoFailure } from './VideoFailure';
import { VideoWait } from './VideoWait';
import { SeekBar } from './SeekBar';
import { useVideo } from './useVideo';

export interface VideoButton {
  /** For example an icon. */
  label: ReactNode;
  callback?: () => void;
}

export interface VideoPlayerProps extends Pick<
  VideoViewProps,
  'repeat' | 'muted' | 'rate' | 'volume' | 'startAt' | 'poster' | 'fit'
> {
  source: { uri: string };
  onBack?: () => void;
  enableDownload?: boolean;
  onDownload?: () => void;
  button?: readonly VideoButton[];
  style?: StyleProp<ViewStyle>;
  ref?: Ref<VideoHandle>;
}

const CONTROLS_STAY = 3000;
const WHITE = tint.white;

export function VideoPlayer(props: VideoPlayerProps) {
  const { source, onBack, enableDownload, onDownload, button = [], style, ref, ...view } = props;
  const { isPaused, setPaused, isLoading, hasFailed, attempt, settings, tryAgain } = useVideo();
  const [areControlsShown, showControls] = useState(true);
  const [duration, setDuration] = useState(0);
  const [time, setTime] = useState(0);
  /** The time to which the user is dragging the progress bar; null without a drag. */
  const [target, setTarget] = useState<number | null>(null);
  const video = useRef<VideoHandle>(null);
  useImperativeHandle(ref, () => ({
    seek: (seconds) => video.current?.seek(seconds),
    stop: () => video.current?.stop(),
  }));

  const isBusy = target !== null;
  useEffect(() => {
    if (!areControlsShown || isPaused || isBusy) return;
    const timer = setTimeout(() => showControls(false), CONTROLS_STAY);
    return () => clearTimeout(timer);
  }, [areControlsShown, isPaused, isBusy]);

  const togglePlaying = () => {
    const isAtEnd = duration > 0 && time >= duration;
    if (isPaused && isAtEnd) video.current?.seek(0);
    setPaused(!isPaused);
  };

  return (
    <View style={[styles.player, style]}>
      <VideoView
        {...view}
        {...settings}
        key={attempt}
        ref={video}
        uri={source.uri}
        // After a retry the video continues where it stopped.
        startAt={time || view.startAt}
        style={StyleSheet.absoluteFill}
        onLoad={setDuration}
        onProgress={setTime}
        onEnd={() => {
          if (props.repeat) return;
          setTime(duration);
          setPaused(true);
          showControls(true);
        }}
      />
      <Touch
        style={StyleSheet.absoluteFill}
        accessibilityLabel="视频"
        onPress={() => showControls(!areControlsShown)}
      />
      <View style={[styles.middle, StyleSheet.absoluteFill]}>
        {hasFailed ? (
          <VideoFailure onRetry={tryAgain} />
        ) : isLoading && !isPaused ? (
          <VideoWait />
        ) : (
          (areControlsShown || isPaused) && (
            <Touch
              style={styles.playButton}
              accessibilityLabel={isPaused ? '播放' : '暂停'}
              onPress={togglePlaying}
            >
              <Icon name={isPaused ? 'icon-df-play' : 'icon-df-pause'} size={30} color={WHITE} />
            </Touch>
          )
        )}
      </View>
      {(areControlsShown || hasFailed) && (
        <View style={[styles.top, { paddingTop: GOD.SAFE_INSETS.top + 8 }]}>
          {onBack && (
            <Control label="返回" onPress={onBack}>
              <Icon name="icon-df-left" size={18} color={WHITE} />
            </Control>
          )}
          <View style={styles.space} />
          {button.map(({ label, callback }, index) => (
            <Touch key={index} onPress={callback}>
              {label}
            </Touch>
          ))}
          {enableDownload && (
            <Control label="保存到相册" onPress={onDownload}>
              <Icon name="icon-df-download1" size={18} color={WHITE} />
            </Control>
          )}
        </View>
      )}
      {areControlsShown && duration > 0 && (
        <View style={[styles.bottom, { paddingBottom: GOD.SAFE_INSETS.bottom + 12 }]}>
          <Text style={styles.text}>{clockText(target ?? time)}</Text>
          <SeekBar
            value={(target ?? time) / duration}
            onMove={(share) => setTarget(share * duration)}
            onRelease={(share) => {
              video.current?.seek(share * duration);
              setTime(share * duration);
              setTarget(null);
            }}
          />
          <Text style={styles.text}>{clockText(duration)}</Text>
        </View>
      )}
    </View>
  );
}

function Control({
  label,
  onPress,
  children,
}: {
  label: string;
  onPress?: () => void;
  children: ReactNode;
}) {
  return (
    <Touch style={styles.control} accessibilityLabel={label} onPress={onPress}>
      {children}
    </Touch>
  );
}

const styles = StyleSheet.create({
  player: { flex: 1, overflow: 'hidden', backgroundColor: '#000', userSelect: 'none' },
  middle: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  playButton: {
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,.45)',
  },
  top: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: 14,
    pointerEvents: 'box-none',
  },
  space: { flex: 1, pointerEvents: 'none' },
  control: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,.45)',
  },
  bottom: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingTop: space.apart,
    paddingHorizontal: space.edge,
    backgroundColor: 'rgba(0,0,0,.35)',
  },
  text: { color: WHITE, fontSize: 13, fontVariant: ['tabular-nums'] },
});
