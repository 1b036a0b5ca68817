// What is on offer, one picture after another.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { Carousel } from '@/components/Carousel';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';

interface Banner {
  banner_img: string;
}

const HEIGHT = 140;

export const Banners = ({ banners }: { banners: Banner[] }) => (
  <Carousel items={banners} renderItem={drawBanner} height={HEIGHT} dots />
);

const drawBanner = ({ banner_img }: Banner) =>
  banner_img === '' ? (
    <View style={[styles.slide, styles.empty]}>
      <Icon name="icon-diy-logo" size={60} style={styles.logo} />
    </View>
  ) : (
    <ImageUri source={{ uri: banner_img }} style={styles.slide} radius={10} />
  );

const styles = StyleSheet.create({
  slide: { width: '100%', height: HEIGHT, borderRadius: 10 },
  empty: { alignItems: 'center', justifyContent: 'center', backgroundColor: tint.white },
  logo: { opacity: 0.1 },
});
