// A user as the server lists friends, those who would like to be one, members and blocked users.
import { asItCame, type Told } from '@/utils/shape';

export const friend = {
  po_user_id: '',
  po_uname: '',
  po_user_ico: '',
  /** 1 man, 2 woman, else not told. */
  sex: 0,
  /** As it is shown. */
  po_time: '',
  /** Empty when the user has written none; a blank where the list does not tell it. */
  signature: ' ',
} as const;

export type FriendRecord = Told<typeof friend>;

/** How many would like to be friends, and how many are: not told while that is the number 0. */
export const friendCounts = { waitSum: 0, friendsSum: asItCame } as const;

export const friendPage = { friendsListArray: [friend], ...friendCounts } as const;

export const friendRequest = {
  ...friend,
  /** 1: it waits for an answer. */
  is_button: 0,
  /** How it was answered, in the server's words. */
  is_ok_state: '',
} as const;

export const requestPage = { friendsListArray: [friendRequest] } as const;

export const blackPage = { friendsBlackListArray: [friend] } as const;

export const friendId = ({ po_user_id }: Pick<FriendRecord, 'po_user_id'>) => po_user_id;

export const signatureOf = ({ signature }: Pick<FriendRecord, 'signature'>) =>
  signature || '这家伙很懒，还没有签名';
