// The retry button on a video that could not be loaded.
import { StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';

import { Touch } from '../Touch';

export const VideoFailure = ({ onRetry }: { onRetry(): void }) => (
  <Touch style={styles.failure} onPress={onRetry}>
    <Text style={styles.text}>视频加载失败，点击重试</Text>
  </Touch>
);

const styles = StyleSheet.create({
  failure: {
    paddingHorizontal: 20,
    paddingVertical: space.apart,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,.5)',
  },
  text: { fontSize: 13, color: tint.white },
});
