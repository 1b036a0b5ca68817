// The pictures of a goods, by turns, in a square as wide as the window.
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import { Carousel } from '@/components/Carousel';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { useWindowSize } from '@/platform/layout/window';

interface BannerPicture {
  imgsrc: string;
}

interface Props {
  pictures: readonly BannerPicture[];
  /** The goods could not be loaded. */
  isFailed: boolean;
  onRetry(): void;
  onPress(picture: BannerPicture): void;
}

export function GoodsBanner({ pictures, isFailed, onRetry, onPress }: Props) {
  const side = useWindowSize().width;
  return (
    <View style={[styles.square, { height: side }]}>
      {isFailed ? (
        <FirstLoad isLoading={false} onRetry={onRetry} />
      ) : (
        <Carousel
          dots
          height={side}
          items={pictures}
          renderItem={(picture, index) =>
            picture.imgsrc === '' ? (
              <Nothing />
            ) : (
              <ImageUri
                accessibilityLabel={`图片${index + 1}`}
                source={{ uri: picture.imgsrc }}
                thumb={1000}
                resizeMode="cover"
                bgSize={45}
                style={styles.picture}
                onPress={() => onPress(picture)}
              />
            )
          }
        />
      )}
    </View>
  );
}

const Nothing = () => (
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
