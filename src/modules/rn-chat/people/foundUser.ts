// What the server tells of one user, and what the signed-in user keeps of him.
import type { Told } from '@/utils/shape';

export const foundUser = {
  /** Empty when nobody was found. */
  user_id: '',
  nickname: '',
  user_headimg: '',
  signature: '',
  /** 1 man, 2 woman, else not told. */
  sex: 0,
  /** 1 a friend, 0 a stranger; -1 while it is not known. */
  is_friends: -1,
  /** 1: on the signed-in user's black list. */
  is_friends_black: 0,
  /** Words that may go with a friend request. */
  tips: '',
  /** What the signed-in user calls this friend, and has noted. */
  add_nickname: '',
  add_tag: '',
  add_phone: '',
  /** 1: the friend may chat only. */
  add_is_only_chat: 0,
  /** The friend doesn't see the signed-in user's posts. */
  add_no_see_me: false,
  /** The signed-in user doesn't see the friend's posts. */
  no_see_you: false,
  /** Pictures of posts, by their author. */
  poArray: [{ po_user_id: '', po_img_array: [''] }],
} as const;

export type UserSearchRecord = Told<typeof foundUser>;
