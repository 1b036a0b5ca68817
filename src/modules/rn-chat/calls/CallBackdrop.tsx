// The partner's picture behind a window: out of focus, and darkened so that white words can be read on it.
import { StyleSheet, View } from 'react-native';

import { Picture } from '@/platform/pictures/Picture';

interface Props {
  imgsrc: string;
  thumb: number;
  blur: number;
  /** 0 to 1. */
  darkness: number;
}

export const CallBackdrop = ({ imgsrc, thumb, blur, darkness }: Props) => (
  <View style={styles.frame}>
    {imgsrc !== '' && (
      <Picture
        source={{ uri: GOD.fn.thumb(imgsrc, thumb) }}
        blurRadius={blur}
        style={styles.picture}
      />
    )}
    <View style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0,0,0,${darkness})` }]} />
  </View>
);

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: '#000' },
  // Its edges fade with the blur.
  picture: { position: 'absolute', top: -30, right: -30, bottom: -30, left: -30 },
});
