// The server's records of conversations.
import type { Told } from '@/utils/shape';

export const session = {
  /** Id of the friend or the group. */
  room_id: '',
  /** One of `ChatRoomMode`. */
  mode: '',
  /** Title of the room, and name in the list. */
  s_name: '',
  s_nickname: '',
  s_face: '',
  /** Id of the friend or the group for forwarding a message. */
  s_uid: '',
  /** Unread messages. */
  s_new: 0,
  /** Time of the last message, in seconds. */
  time: 0,
  msg_update: '',
  /** 2: notifications are off. */
  status: 0,
} as const;

export type SessionRecord = Told<typeof session>;

export const sessionPage = {
  imListArray: [session],
  /** Number of unanswered friend requests. */
  waitSum: 0,
  askSum: '',
  /** 1: open the prize card. */
  is_open_window: 0,
} as const;
