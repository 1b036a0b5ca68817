// Makes a message for any conversation and hands it to the messaging service.
import type { ChatType, MessageType } from '../constants';
import type { ChatItemBodies, ChatMessageItem, TextBody } from '../records';
import { IMService } from '../service/IMService';
import { newMessage } from './newMessage';

/** False for an empty text. */
export function sendItem<Kind extends MessageType>(
  type: Kind,
  body: ChatItemBodies[Kind],
  room_id: string,
  roomType: ChatType,
): ChatMessageItem | false {
  if (type === 'txt' && !(body as TextBody).content) {
    GOD.fn.msg('请输入内容', '', 'center');
    return false;
  }
  const item = newMessage(type, body, room_id, roomType);
  void IMService.sendMessage(item);
  return item;
}
