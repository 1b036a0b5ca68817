// The server's record of a user, with the signed-in user's notes on that user.
import type { Told } from '@/utils/shape';

export const foundUser = {
  /** "" if no user was found. */
  user_id: '',
  nickname: '',
  user_headimg: '',
  signature: '',
  /** 1: man, 2: woman, otherwise unknown. */
  sex: 0,
  /** 1: a friend, 0: not a friend, -1: unknown. */
  is_friends: -1,
  /** 1: on the signed-in user's black list. */
  is_friends_black: 0,
  /** Suggested text for a friend request. */
  tips: '',
  /** The signed-in user's notes on this friend: name, tag and phone number. */
  add_nickname: '',
  add_tag: '',
  add_phone: '',
  /** 1: the friend may only chat. */
  add_is_only_chat: 0,
  /** The friend doesn't see the signed-in user's posts. */
  add_no_see_me: false,
  /** The signed-in user doesn't see the friend's posts. */
  no_see_you: false,
  /** Authors, with the pictures of their posts. */
  poArray: [{ po_user_id: '', po_img_array: [''] }],
} as const;

export type UserSearchRecord = Told<typeof foundUser>;
