// The frame of a picture or a video, with the progress of the upload. A tap opens the picture or video.
import { type ReactNode, useRef } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { SendMark } from '@/components/bubble/SendMark';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';

import { SendStatus } from '../constants';
import type { MediaBody } from '../messages/message';
import type { BubbleProps } from './bubbleProps';

type Kind = 'img' | 'img2' | 'emoji' | 'video' | 'video2';

interface Props extends BubbleProps<Kind> {
  label: string;
  /** Shows the whole picture, even if it does not fill the frame. */
  isWhole?: boolean;
  /** Shown on top of the picture. */
  children?: ReactNode;
}

/** True until the message has arrived, not only until its files are uploaded. */
export const isSending = ({ loadStatus }: BubbleProps) => loadStatus === SendStatus.PROCESS;

export function MediaFrame({ label, isWhole = false, children, ...bubble }: Props) {
  const { item, loadStatus, process, onReset, onPress, onOpenMenu } = bubble;
  const frame = useRef<View>(null);
  const { source } = item.body as MediaBody;
  return (
    <View style={styles.row}>
      <SendMark loadStatus={loadStatus} onReset={onReset} hasSpinner={false} />
      <Touch
        ref={frame}
        accessibilityLabel={label}
        style={[styles.frame, item.imageSize?.box, bubble.imageBoxStyle]}
        onPress={onPress}
        onLongPress={() => onOpenMenu(frame)}
      >
        <ImageUri
          source={{ uri: source?.uri ?? '' }}
          resizeMode={isWhole ? 'contain' : 'cover'}
          style={[styles.picture, item.imageSize?.style]}
        />
        {children}
        {isSending(bubble) && (
          <View style={styles.veil}>
            <ActivityIndicator size="small" color={tint.white} />
            {process < 100 && <Text style={styles.percent}>{process}%</Text>}
          </View>
        )}
      </Touch>
    </View>
  );
}

const bounds = { minWidth: 70, minHeight: 70, maxWidth: 175, maxHeight: 175 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  frame: {
    ...bounds,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    borderRadius: 4,
    overflow: 'hidden',
    userSelect: 'none',
  },
  picture: bounds,
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.tight,
    backgroundColor: 'rgba(0,0,0,.3)',
  },
  percent: { fontSize: 12, color: tint.white },
});
