import { Image } from 'expo-image';
import { useContext } from 'react';
import { Image as PlainImage, StyleSheet } from 'react-native';

import type { Size } from '@/utils/picture';

import { isAndroid } from '../system/device';
import { IsCaptured } from './CapturedView';
import type { PictureProps } from './pictureTypes';

const FIT = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;
const SVG = /\.svg(\?|$)/;

export function Picture({
  source,
  resizeMode = 'cover',
  isFilling,
  onLoad,
  onLoadEnd,
  ...rest
}: PictureProps) {
  const isCaptured = useContext(IsCaptured);
  const uri = typeof source === 'object' ? source?.uri : undefined;
  const tellLoaded = ({ width, height }: Size) => {
    onLoad?.({ width, height });
    onLoadEnd?.();
  };
  const view = {
    ...rest,
    style: [isFilling && StyleSheet.absoluteFill, rest.style],
    onError() {
      rest.onError?.();
      onLoadEnd?.();
    },
  };

  // On Android expo-image keeps photos in the memory of the graphics chip, where `capture` can't read them. React
  // Native's own view doesn't, but shows no SVG, which expo-image draws as lines.
  if (isAndroid && isCaptured && !SVG.test(uri ?? '')) {
    return (
      <PlainImage
        {...view}
        source={source ?? undefined}
        resizeMode={resizeMode}
        fadeDuration={0}
        onLoad={({ nativeEvent }) => tellLoaded(nativeEvent.source)}
      />
    );
  }
  return (
    <Image
      {...view}
      source={source}
      contentFit={FIT[resizeMode]}
      // A row of a list that is used again must not show the picture it had.
      recyclingKey={uri}
      onLoad={(event) => tellLoaded(event.source)}
    />
  );
}
