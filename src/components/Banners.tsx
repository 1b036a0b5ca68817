// The carousel of banner pictures; a faint logo where there is no picture.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { Carousel, type DotColors } from './Carousel';
import { Icon } from './icon';
import { ImageUri } from './media/ImageUri';

interface Props {
  /** Addresses. An empty list shows one slide with the logo. */
  pictures: readonly string[];
  dotColors?: DotColors;
}

const HEIGHT = 140;
const THUMB = 1000;
const NONE = [''];

export const Banners = ({ pictures, dotColors }: Props) => (
  <Carousel
    dots
    items={pictures.length ? pictures : NONE}
    renderItem={renderBanner}
    height={HEIGHT}
    dotColors={dotColors}
  />
);

const renderBanner = (picture: string) =>
  picture === '' ? (
    <View style={[styles.slide, styles.empty]}>
      <Icon name="icon-diy-logo" size={60} style={styles.logo} />
    </View>
  ) : (
    <ImageUri source={{ uri: picture }} thumb={THUMB} style={styles.slide} radius={10} />
  );

const styles = StyleSheet.create({
  slide: { width: '100%', height: HEIGHT, borderRadius: 10 },
  empty: { alignItems: 'center', justifyContent: 'center', backgroundColor: tint.white },
  logo: { opacity: 0.1 },
});
