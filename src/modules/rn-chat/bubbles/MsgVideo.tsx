// A video: its first picture, and how long it is.
import { VideoSign } from '@/components/video/VideoSign';

import type { BubbleProps } from './bubbleProps';
import { isOnTheWay, MediaFrame } from './MediaFrame';

export default function MsgVideo(props: BubbleProps<'video' | 'video2'>) {
  return (
    <MediaFrame {...props} label="视频">
      <VideoSign duration={Number(props.item.body.duration)} canPlay={!isOnTheWay(props)} />
    </MediaFrame>
  );
}
