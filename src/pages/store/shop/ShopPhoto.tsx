// One of a shop's photos. A press opens the gallery with all photos. Without a photo, the logo is shown.
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { tint } from '@/app/look';
import { ImageUri } from '@/components/media/ImageUri';
import { showPictures } from '@/components/media/showPictures';
import { Touch } from '@/components/Touch';

import type { Photo } from './shopDetail';

interface Props {
  photos: readonly Photo[];
  index: number;
  style: StyleProp<ViewStyle>;
}

export function ShopPhoto({ photos, index, style }: Props) {
  const { imgsrc } = photos[index]!;
  return (
    <Touch
      accessibilityLabel={`店铺照片${index + 1}`}
      disabled={imgsrc === ''}
      style={[styles.photo, style]}
      onPress={() =>
        showPictures(
          photos.map((photo) => photo.imgsrc),
          index,
        )
      }
    >
      <ImageUri
        source={{ uri: imgsrc }}
        thumb={300}
        resizeMode="cover"
        bgSize={40}
        style={StyleSheet.absoluteFill}
      />
    </Touch>
  );
}

const styles = StyleSheet.create({
  photo: { borderRadius: 8, overflow: 'hidden', backgroundColor: tint.panel },
});
