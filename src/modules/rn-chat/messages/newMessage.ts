import { parseImageSize } from '@/utils/picture';

import type { ChatType, MessageType } from '../constants';
import { type ChatItemBodies, type ChatMessageItem, type MediaBody, newMessageId } from './message';
import { itemMaxWidth } from './readMessage';

const SIDE = 100;
const STICKER = 100;
const PICTURE = 160;

const HAS_PICTURE: readonly MessageType[] = ['img', 'img2', 'video', 'video2', 'emoji'];

export function newMessage<Kind extends MessageType>(
  type: Kind,
  body: ChatItemBodies[Kind],
  room_id: string,
  roomType: ChatType,
): ChatMessageItem {
  const { width, height } = body as MediaBody;
  const most = type === 'emoji' ? STICKER : PICTURE;
  return {
    msgId: newMessageId(room_id),
    type,
    body,
    role: 'a',
    isSelf: true,
    time: Date.now(),
    room_id,
    roomType,
    imageSize: HAS_PICTURE.includes(type)
      ? parseImageSize(itemMaxWidth(), width || SIDE, height || SIDE, SIDE, most)
      : undefined,
  } as ChatMessageItem;
}
