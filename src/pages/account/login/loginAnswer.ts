// The record of a login that waits for its SMS code.
import type { Told } from '@/utils/shape';

export const loginAnswer = {
  session_id: '',
  username: '',
  uname: '',
  login_type: 'mobile',
  location: '',
  phone: '',
  /** Calling code without "+". */
  local: '',
  email: '',
  lifetime: '',
  is_message: '',
  is_google: '',
  is_email: '1',
  is_update_password: '',
  /** 1: the user is asked who invited them. */
  is_set_trade_password: 0,
  is_set_password: 0,
  request_url: '',
  check_version: 0,
  /** Code of the inviter. */
  friends_user: '',
  friends_tips: '',
} as const;

export type LoginAnswer = Told<typeof loginAnswer>;
