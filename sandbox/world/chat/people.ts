// Who is whose friend, and what they keep of each other.
import type { User } from '../users';

/** A user in a list of friends, members or blocked users. */
export const personRow = ({ id, nickname, avatar, sex, signature }: User) => ({
  po_user_id: id,
  po_uname: nickname,
  po_user_ico: avatar,
  sex,
  po_time: '',
  signature,
});
