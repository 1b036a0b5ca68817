// Forwards, deletes and recalls messages.
import { ask } from '@/app/server/ask';
import { withinLogin } from '@/app/session/ownership';
import { forgive } from '@/platform/system/faults';

import { ChatMessageChatType, ChatRoomMode } from '../constants';
import type { ChatMessageItem } from './message';
import { PopSessionSearch } from '../pickers/PopSessionSearch';
import { IMService } from '../service/IMService';
import { outbox } from '../service/outbox';
import { newMessage } from './newMessage';
import type { RoomMessages } from '../room/RoomMessages';

export const RECALL_WINDOW = 60_000;

export function forward({ type, body, room_id }: ChatMessageItem) {
  PopSessionSearch.open({
    group: room_id,
    callback(_ids, [session]) {
      PopSessionSearch.close();
      const { s_uid, mode } = session!;
      const { GroupChat, PeerChat } = ChatMessageChatType;
      const roomType = mode === ChatRoomMode.GroupChat ? GroupChat : PeerChat;
      // What the service itself has carried to this phone goes on by its address.
      const kind = type === 'img' ? 'img2' : type;
      void sendCopy(newMessage(kind, { ...body }, s_uid, roomType));
    },
  });
}

/** It stands in no open list: the user is told what becomes of it. */
async function sendCopy(copy: ChatMessageItem) {
  const hasArrived = await withinLogin(IMService.sendMessage(copy));
  if (hasArrived) GOD.fn.msg('已发送', 'info');
  else if (hasArrived === false) GOD.fn.msg('发送失败', 'error');
}

/** Here it is gone at once, whatever the service says. What has failed has no `id` there, and is forgotten. */
export function remove(
  { msgId, room_id, roomType = ChatMessageChatType.PeerChat }: ChatMessageItem,
  id: string,
  messages: RoomMessages,
) {
  messages.hide([msgId]);
  if (id === '') {
    outbox.forget(msgId);
    return;
  }
  IMService.client
    ?.remove(room_id, roomType, [id])
    .catch(() => GOD.fn.msg('删除失败，请稍后重试', 'info'));
}

export async function recall(
  { time, room_id, roomType = ChatMessageChatType.PeerChat }: ChatMessageItem,
  id: string,
  messages: RoomMessages,
) {
  // The menu may have stood open for a while.
  if (Date.now() - time >= RECALL_WINDOW) {
    GOD.fn.msg('仅支持撤回1分钟内发送的消息', 'warning');
    return;
  }
  const answer = await ask('user_back_msg', { message_id: id }, {}, { tellsSuccess: true });
  if (!answer) return;
  // The server has recalled it already.
  IMService.client?.recall(room_id, roomType, id).catch(forgive('recall'));
  messages.hide([id]);
}
