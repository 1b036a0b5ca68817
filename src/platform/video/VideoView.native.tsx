import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView as KitView } from 'expo-video';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { files } from '../files/files';
import { takeSound } from '../sound/soundOwner';
import type { VideoViewProps } from './videoTypes';

const REPORT_EVERY = 0.25;

export function VideoView(props: VideoViewProps) {
  const { uri, paused = false, repeat = false, muted = false, rate = 1, volume = 1 } = props;
  const { fit = 'contain', poster, startAt = 0 } = props;
  const [isPosterShown, setPosterShown] = useState(Boolean(poster));
  const player = useVideoPlayer(uri ? files.address(uri) : null, (created) => {
    created.timeUpdateEventInterval = REPORT_EVERY;
    if (startAt) created.currentTime = startAt;
  });
  /** The player, while its video is at the end. */
  const atEnd = useRef<object>(null);
  useImperativeHandle(props.ref, () => ({
    seek(time) {
      atEnd.current = null;
      player.currentTime = time;
    },
    stop: () => player.pause(),
  }));

  const onBlocked = useRef(props.onBlocked);
  onBlocked.current = props.onBlocked;
  useEffect(() => {
    Object.assign(player, { loop: repeat, volume });
  }, [player, repeat, volume]);
  useEffect(() => {
    // Setting `muted` changes an iPhone's audio mode, even if the value stays the same.
    if (player.muted !== muted) player.muted = muted;
  }, [player, muted]);
  useEffect(() => {
    if (paused) {
      player.pause();
      return undefined;
    }
    const stopForOther = () => {
      player.pause();
      onBlocked.current?.();
    };
    // Also for a muted video: expo-video changes an iPhone's audio mode for every video.
    const releaseSound = takeSound(stopForOther);
    if (!releaseSound) {
      stopForOther();
      return undefined;
    }
    // A video that has ended starts again, as in browsers.
    if (atEnd.current === player) player.currentTime = 0;
    atEnd.current = null;
    player.play();
    return releaseSound;
  }, [player, paused]);
  useEffect(() => {
    // On an iPhone setting the rate starts a paused video.
    if (!paused && player.playbackRate !== rate) player.playbackRate = rate;
  }, [player, paused, rate]);

  useEventListener(player, 'sourceLoad', ({ duration }) => props.onLoad?.(duration));
  useEventListener(player, 'timeUpdate', ({ currentTime }) => props.onProgress?.(currentTime));
  useEventListener(player, 'playToEnd', () => {
    if (!repeat) atEnd.current = player;
    props.onEnd?.();
  });
  useEventListener(player, 'statusChange', ({ status }) => {
    props.onBuffer?.(status === 'loading');
    if (status === 'error') props.onError?.();
  });

  return (
    <View style={props.style}>
      <KitView
        player={player}
        style={StyleSheet.absoluteFill}
        contentFit={fit}
        nativeControls={false}
        // A `surfaceView` would neither fade nor move together with the views around it.
        surfaceType="textureView"
        onFirstFrameRender={() => setPosterShown(false)}
      />
      {isPosterShown && (
        <Image source={{ uri: poster }} resizeMode={fit} style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
}
