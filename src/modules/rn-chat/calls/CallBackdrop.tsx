// The partner's picture as the background of a call window, blurred and dark enough for white text.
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
  // Larger than the frame, because the blur makes the edges transparent.
  picture: { position: 'absolute', top: -30, right: -30, bottom: -30, left: -30 },
});
