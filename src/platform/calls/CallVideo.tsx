// The video of a participant in a call.
import { createElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { CallVideoProps } from './callTypes';
import { callPictures } from './pictures';

export function CallVideo({ uid, style }: CallVideoProps) {
  const element = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    const pictures = callPictures.source;
    const show = () => {
      const video = element.current;
      const stream = pictures?.stream(uid) ?? null;
      if (video && video.srcObject !== stream) video.srcObject = stream;
    };
    show();
    return pictures?.watch(show);
  }, [uid]);
  return (
    <View style={style}>
      {createElement('video', {
        ref: element,
        autoPlay: true,
        playsInline: true,
        // The engine plays the sound.
        muted: true,
        style: styles.video,
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  video: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', objectFit: 'cover' },
});
