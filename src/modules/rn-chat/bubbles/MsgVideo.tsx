// A film: its first picture, and how long it is.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { number2Date } from '@/utils/time';

import type { BubbleProps } from './bubbleProps';
import { isUploading, MediaFrame } from './MediaFrame';

export default function MsgVideo(props: BubbleProps<'video' | 'video2'>) {
  const { duration } = props.item.body;
  return (
    <MediaFrame {...props} label="视频">
      <View style={styles.layer}>
        {!isUploading(props) && <Icon name="icon-df-play" size={40} color={tint.white} />}
        <LinearGradient colors={['rgba(0,0,0,0)', 'rgba(0,0,0,.2)']} style={styles.strip}>
          {Boolean(duration) && <Text style={styles.duration}>{number2Date(duration)}</Text>}
        </LinearGradient>
      </View>
    </MediaFrame>
  );
}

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
