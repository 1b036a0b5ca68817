// Forwards, deletes and recalls messages.
import { ask } from '@/app/server/ask';

import { ChatMessageChatType, ChatRoomMode, SendStatus } from '../constants';
import type { ChatMessageItem } from '../records';
import { PopSessionSearch } from '../pickers/PopSessionSearch';
import { IMService } from '../service/IMService';
import { outbox } from '../service/outbox';
import type { RoomMessages } from './RoomMessages';
import { sendItem } from './sendItem';

export const RECALL_WINDOW = 60_000;

/** The copy stands in no list: the user is told what becomes of it. */
export function forward({ type, body, room_id }: ChatMessageItem) {
  PopSessionSearch.open({
    group: room_id,
    callback(_ids, [session]) {
      PopSessionSearch.close();
      const { s_uid, mode } = session!;
      const { GroupChat, PeerChat } = ChatMessageChatType;
      const roomType = mode === ChatRoomMode.GroupChat ? GroupChat : PeerChat;
      let copy: ChatMessageItem | false = false;
      const unwatch = IMService.emitter.on('onSendMessage', ({ item, status }) => {
        if (item !== copy || status < SendStatus.SUCCESS) return;
        unwatch();
        if (status === SendStatus.SUCCESS) GOD.fn.msg('已发送', 'info');
        else GOD.fn.msg('发送失败', 'error');
      });
      // What the service itself has carried to this phone goes on by its address.
      copy = sendItem(type === 'img' ? 'img2' : type, { ...body }, s_uid, roomType);
      if (!copy) unwatch();
    },
  });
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
  IMService.client?.recall(room_id, roomType, id).catch(() => {});
  messages.hide([id]);
}
