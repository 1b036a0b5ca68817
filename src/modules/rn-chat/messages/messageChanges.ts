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
      // A received "img" already has an address: as "img2" it is forwarded without an upload.
      const kind = type === 'img' ? 'img2' : type;
      void sendCopy(newMessage(kind, { ...body }, s_uid, roomType));
    },
  });
}

/** The copy goes to another room, so a toast shows whether it was sent. */
async function sendCopy(copy: ChatMessageItem) {
  const hasArrived = await withinLogin(IMService.sendMessage(copy));
  if (hasArrived) GOD.fn.msg('已发送', 'info');
  else if (hasArrived === false) GOD.fn.msg('发送失败', 'error');
}

/** Hides the message at once. `id` is "" for a failed message, which the chat service does not have. */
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
  // The menu may have been open for a while.
  if (Date.now() - time >= RECALL_WINDOW) {
    GOD.fn.msg('仅支持撤回1分钟内发送的消息', 'warning');
    return;
  }
  const answer = await ask('user_back_msg', { message_id: id }, {}, { showsSuccess: true });
  if (!answer) return;
  // A failure does no harm: the server has already recalled the message.
  IMService.client?.recall(room_id, roomType, id).catch(forgive('recall'));
  messages.hide([id]);
}
