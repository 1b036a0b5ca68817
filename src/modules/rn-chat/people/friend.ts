// A user in the server's lists of friends, friend requests, group members and blocked users.
import { asItCame, type Told } from '@/utils/shape';

export const friend = {
  po_user_id: '',
  po_uname: '',
  po_user_ico: '',
  /** 1: man, 2: woman, otherwise unknown. */
  sex: 0,
  /** A text that is shown unchanged. */
  po_time: '',
  /** "" if the user has written none; " " if the list does not contain signatures. */
  signature: ' ',
} as const;

export type FriendRecord = Told<typeof friend>;

/** Numbers of friend requests and of friends. The number of friends is hidden if it is "" or the number 0. */
export const friendCounts = { waitSum: 0, friendsSum: asItCame } as const;

export const friendPage = { friendsListArray: [friend], ...friendCounts } as const;

export const friendRequest = {
  ...friend,
  /** 1: the user has not answered the request yet. */
  is_button: 0,
  /** The answer, as a text from the server. */
  is_ok_state: '',
} as const;

export const requestPage = { friendsListArray: [friendRequest] } as const;

export const blackPage = { friendsBlackListArray: [friend] } as const;

export const friendId = ({ po_user_id }: Pick<FriendRecord, 'po_user_id'>) => po_user_id;

export const signatureOf = ({ signature }: Pick<FriendRecord, 'signature'>) =>
  signature || '这家伙很懒，还没有签名';
