// The pictures of a product as a carousel in a square as wide as the window.
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import { useWindowSize } from '@/platform/layout/window';

import { Carousel } from '../Carousel';
import { Icon } from '../icon';
import { ImageUri } from '../media/ImageUri';
import { showPictures } from '../media/showPictures';
import { FirstLoad } from '../screen/FirstLoad';
import { goodsTint } from './goodsTint';

interface Props {
  /** Addresses; null until the product has loaded. */
  pictures: readonly string[] | null;
  /** Width of the thumbnails, for pictures in the object store. */
  thumb?: number;
  onLoad(): Promise<unknown>;
}

export function GoodsBanner({ pictures, thumb, onLoad }: Props) {
  const side = useWindowSize().width;
  return (
    <View style={[styles.square, { height: side }]}>
      {pictures ? (
        <Carousel
          dots
          height={side}
          items={pictures}
          renderItem={(picture, index) =>
            picture === '' ? (
              <NoPicture />
            ) : (
              <ImageUri
                accessibilityLabel={`图片${index + 1}`}
                source={{ uri: picture }}
                thumb={thumb}
                resizeMode="cover"
                bgSize={45}
                style={styles.picture}
                onPress={() => showPictures(pictures, index)}
              />
            )
          }
        />
      ) : (
        <FirstLoad load={onLoad} />
      )}
    </View>
  );
}

const NoPicture = () => (
  <View style={[styles.picture, styles.nothing]}>
    <Icon name="icon-diy-logo" size={70} />
    <Icon name="icon-diy-logo-en" height={18} />
  </View>
);

const styles = StyleSheet.create({
  square: { backgroundColor: goodsTint.ground },
  picture: { width: '100%', height: '100%' },
  nothing: { alignItems: 'center', justifyContent: 'center', gap: space.apart, opacity: 0.1 },
});
