// A user as the server lists friends, those who ask for it, members and blocked users.
import type { Told } from '@/utils/shape';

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

export const friendId = ({ po_user_id }: Pick<FriendRecord, 'po_user_id'>) => po_user_id;

export const signatureOf = ({ signature }: Pick<FriendRecord, 'signature'>) =>
  signature || '这家伙很懒，还没有签名';
