// A conversation as the server lists it, and what it counts beside them.
import type { Told } from '@/utils/shape';

export const session = {
  /** The friend's or the group's id. */
  room_id: '',
  /** One of `ChatRoomMode`. */
  mode: '',
  /** Title of the room, and name in the list. */
  s_name: '',
  s_nickname: '',
  s_face: '',
  /** To whom a message is forwarded. */
  s_uid: '',
  /** Unread messages. */
  s_new: 0,
  /** Of the last message, in seconds. */
  time: 0,
  msg_update: '',
  /** 2: the user is not told of new messages. */
  status: 0,
} as const;

export type SessionRecord = Told<typeof session>;

export const sessionPage = {
  imListArray: [session],
  /** Friend requests that wait for an answer. */
  waitSum: 0,
  askSum: '',
  /** 1 asks for the prize card. */
  is_open_window: 0,
} as const;
