// A video without controls.
import { createElement, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { files } from '../files/files';
import { takeSound } from '../sound/soundOwner';
import type { VideoViewProps } from './videoTypes';

export function VideoView(props: VideoViewProps) {
  const { uri, paused = false, repeat, muted, rate = 1, volume = 1, startAt = 0 } = props;
  const { fit = 'contain', poster, style, ref, onLoad, onProgress, onBuffer } = props;
  const element = useRef<HTMLVideoElement>(null);
  const onBlocked = useRef(props.onBlocked);
  onBlocked.current = props.onBlocked;
  useImperativeHandle(ref, () => ({
    seek(time) {
      if (element.current) element.current.currentTime = time;
    },
    stop: () => element.current?.pause(),
  }));

  useEffect(() => {
    const video = element.current!;
    if (paused) {
      video.pause();
      return undefined;
    }
    const stopForOther = () => {
      video.pause();
      onBlocked.current?.();
    };
    const releaseSound = muted ? () => {} : takeSound(stopForOther);
    if (!releaseSound) {
      stopForOther();
      return undefined;
    }
    video.play().catch((error: DOMException) => {
      if (error.name === 'NotAllowedError') onBlocked.current?.();
    });
    return releaseSound;
  }, [paused, uri, muted]);

  useEffect(() => {
    Object.assign(element.current!, { volume, playbackRate: rate, defaultPlaybackRate: rate });
  }, [volume, rate, uri]);

  useEffect(() => {
    const video = element.current!;
    return () => {
      // Otherwise a removed video continues to load.
      video.pause();
      video.removeAttribute('src');
      video.load();
    };
  }, []);

  return (
    <View style={style}>
      {createElement('video', {
        ref: element,
        src: files.address(uri),
        poster,
        muted,
        loop: repeat,
        playsInline: true,
        preload: 'auto',
        style: {
          width: '100%',
          height: '100%',
          objectFit: fit,
          ...StyleSheet.flatten(styles.video),
        },
        onLoadedMetadata() {
          if (startAt) element.current!.currentTime = startAt;
        },
        onDurationChange() {
          const { duration = 0 } = element.current ?? {};
          // The length of some recordings is known only at their end.
          if (Number.isFinite(duration)) onLoad?.(duration);
        },
        onTimeUpdate: () => onProgress?.(element.current?.currentTime ?? 0),
        onWaiting: () => onBuffer?.(true),
        onPlaying: () => onBuffer?.(false),
        onCanPlay: () => onBuffer?.(false),
        onEnded: props.onEnd,
        onError: () => element.current?.hasAttribute('src') && props.onError?.(),
      })}
    </View>
  );
}

const styles = StyleSheet.create({ video: { position: 'absolute', top: 0, left: 0 } });
