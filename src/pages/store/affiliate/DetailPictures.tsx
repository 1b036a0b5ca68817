// The seller's pictures of the goods, one below the other, each in its own proportions.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { GoodsHeading } from '@/components/goods/GoodsHeading';
import { ImageUri } from '@/components/media/ImageUri';
import { showPictures } from '@/components/media/showPictures';

const NONE = [''];

export const DetailPictures = ({ pictures }: { pictures: readonly string[] }) => (
  <View style={styles.block}>
    <GoodsHeading title="商品详情" />
    {(pictures.length ? pictures : NONE).map((picture, index) => (
      <ImageUri
        key={`${index} ${picture}`}
        accessibilityLabel={`详情图${index + 1}`}
        source={{ uri: picture }}
        auto="height"
        resizeMode="cover"
        bgSize={70}
        style={styles.picture}
        onPress={picture === '' ? undefined : () => showPictures(pictures, index)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  block: { backgroundColor: tint.white },
  /** A square until the picture's size is known. */
  picture: { width: '100%', aspectRatio: 1 },
});
