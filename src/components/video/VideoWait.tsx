// The spinner on a video that is loading, with a dark background so that it is visible on light pictures.
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';

export const VideoWait = () => (
  <View style={styles.plate}>
    <ActivityIndicator size="large" color={tint.white} />
  </View>
);

const SIZE = 64;

const styles = StyleSheet.create({
  plate: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: 'rgba(0,0,0,.45)',
    pointerEvents: 'none',
  },
});
