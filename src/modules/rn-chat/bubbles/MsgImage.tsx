// A picture, which is cropped to its frame, or a sticker, which is not.
import type { BubbleProps } from './bubbleProps';
import { MediaFrame } from './MediaFrame';

export default function MsgImage(props: BubbleProps<'img' | 'img2' | 'emoji'>) {
  const isSticker = props.item.type === 'emoji';
  return <MediaFrame {...props} label={isSticker ? '表情' : '图片'} isWhole={isSticker} />;
}
