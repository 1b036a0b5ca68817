// Plays the video of a course. A tap pauses it, and so does leaving the screen.
import { type Ref, type RefObject, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { useFocused } from '@/app/useFocused';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { VideoFailure } from '@/components/video/VideoFailure';
import { VideoWait } from '@/components/video/VideoWait';
import { useVideo } from '@/components/video/useVideo';
import type { VideoHandle } from '@/platform/video/videoTypes';
import { VideoView } from '@/platform/video/VideoView';

import type { VideoSeekBarHandle } from './VideoSeekBar';

interface Props {
  uri: string;
  poster: string;
  /** The seek bar, which gets the progress without rendering the player again. */
  bar: RefObject<VideoSeekBarHandle | null>;
  ref: Ref<Pick<VideoHandle, 'seek'>>;
}

export function CourseVideo({ uri, poster, bar, ref }: Props) {
  const { isPaused, setPaused, isLoading, hasFailed, attempt, settings, tryAgain } = useVideo();
  const video = useRef<VideoHandle>(null);
  const time = useRef(0);
  useImperativeHandle(ref, () => ({
    seek(target) {
      time.current = target;
      video.current?.seek(target);
    },
  }));

  const isFocused = useFocused();
  useEffect(() => {
    if (isFocused) return;
    video.current?.stop();
    setPaused(true);
  }, [isFocused, setPaused]);
  useEffect(() => bar.current?.setPaused(isPaused), [bar, isPaused]);

  return (
    <View style={StyleSheet.absoluteFill}>
      <VideoView
        {...settings}
        key={attempt}
        ref={video}
        uri={uri}
        poster={poster}
        repeat
        // After a reload the video continues where it was.
        startAt={time.current}
        style={StyleSheet.absoluteFill}
        onLoad={(duration) => bar.current?.setDuration(duration)}
        onProgress={(now) => {
          time.current = now;
          bar.current?.setValue(now);
        }}
      />
      <Touch
        style={StyleSheet.absoluteFill}
        accessibilityLabel={isPaused ? '播放' : '暂停'}
        onPress={() => setPaused(!isPaused)}
      />
      <View style={[StyleSheet.absoluteFill, styles.middle]}>
        {hasFailed ? (
          <VideoFailure onRetry={tryAgain} />
        ) : isPaused ? (
          <View style={styles.faint}>
            <Icon name="icon-play" size={72} color={tint.white} />
          </View>
        ) : (
          isLoading && <VideoWait />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  faint: { opacity: 0.6, pointerEvents: 'none' },
});
