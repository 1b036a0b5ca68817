import type { ChatType, MessageType } from '../constants';
import type { ChatItemBodies, TextBody } from './message';
import { IMService } from '../service/IMService';
import { newMessage } from './newMessage';

/** Sends a new message to any conversation. Returns false for an empty text. */
export function sendItem<Kind extends MessageType>(
  type: Kind,
  body: ChatItemBodies[Kind],
  room_id: string,
  roomType: ChatType,
): boolean {
  if (type === 'txt' && !(body as TextBody).content.trim()) {
    GOD.fn.msg('请输入内容', '', 'center');
    return false;
  }
  void IMService.sendMessage(newMessage(type, body, room_id, roomType));
  return true;
}
