// Shown on the preview picture of a video: a dark layer, the play icon and the duration.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { number2Date } from '@/utils/time';

import { Icon } from '../icon';

interface Props {
  /** In seconds; 0 if unknown. */
  duration?: number;
  size?: number;
  /** False: no play icon, because another icon is in the middle. */
  canPlay?: boolean;
}

export const VideoSign = ({ duration = 0, size = 40, canPlay = true }: Props) => (
  <View style={styles.layer}>
    {canPlay && <Icon name="icon-df-play" size={size} color={tint.white} />}
    {duration > 0 && (
      <LinearGradient colors={['rgba(0,0,0,0)', 'rgba(0,0,0,.2)']} style={styles.strip}>
        <Text style={styles.duration}>{number2Date(duration)}</Text>
      </LinearGradient>
    )}
  </View>
);

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,.3)',
    pointerEvents: 'none',
  },
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'flex-end',
    paddingHorizontal: 6,
    paddingVertical: 4,
  },
  duration: { fontSize: 12, color: tint.white },
});
