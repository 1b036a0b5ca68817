// A video message: its first picture and its duration.
import { VideoSign } from '@/components/video/VideoSign';

import type { BubbleProps } from './bubbleProps';
import { isSending, MediaFrame } from './MediaFrame';

export default function MsgVideo(props: BubbleProps<'video' | 'video2'>) {
  const duration = Number(props.item.body.duration) || 0;
  return (
    <MediaFrame {...props} label={duration > 0 ? `视频 ${Math.ceil(duration)} 秒` : '视频'}>
      <VideoSign duration={duration} canPlay={!isSending(props)} />
    </MediaFrame>
  );
}
