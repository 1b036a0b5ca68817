// A video message: its first picture and its duration.
import { VideoSign } from '@/components/video/VideoSign';

import type { BubbleProps } from './bubbleProps';
import { isSending, MediaFrame } from './MediaFrame';

export default function MsgVideo(props: BubbleProps<'video' | 'video2'>) {
  return (
    <MediaFrame {...props} label="视频">
      <VideoSign duration={Number(props.item.body.duration)} canPlay={!isSending(props)} />
    </MediaFrame>
  );
}
