// What is on offer, one picture after another; a faint logo where there is no picture.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

import { Carousel, type DotColors } from './Carousel';
import { Icon } from './icon';
import { ImageUri } from './media/ImageUri';

interface Banner {
  banner_img: string;
}

interface Props {
  banners: readonly Banner[];
  dotColors?: DotColors;
}

const HEIGHT = 140;
const THUMB = 1000;

export const Banners = ({ banners, dotColors }: Props) => (
  <Carousel dots items={banners} renderItem={drawBanner} height={HEIGHT} dotColors={dotColors} />
);

const drawBanner = ({ banner_img }: Banner) =>
  banner_img === '' ? (
    <View style={[styles.slide, styles.empty]}>
      <Icon name="icon-diy-logo" size={60} style={styles.logo} />
    </View>
  ) : (
    <ImageUri source={{ uri: banner_img }} thumb={THUMB} style={styles.slide} radius={10} />
  );

const styles = StyleSheet.create({
  slide: { width: '100%', height: HEIGHT, borderRadius: 10 },
  empty: { alignItems: 'center', justifyContent: 'center', backgroundColor: tint.white },
  logo: { opacity: 0.1 },
});
