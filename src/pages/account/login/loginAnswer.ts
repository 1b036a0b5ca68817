// The record of a login that waits for its SMS code.
import { loginFields } from '@/app/records';
import type { Told } from '@/utils/shape';

export const loginAnswer = {
  ...loginFields,
  login_type: 'mobile',
  is_email: '1',
  /** Calling code without "+". */
  local: '',
  /** 1: the user is asked who invited them. */
  is_set_trade_password: 0,
  /** 1: a review account. */
  check_version: 0,
  /** Code of the inviter. */
  friends_user: '',
  friends_tips: '',
} as const;

export type LoginAnswer = Told<typeof loginAnswer>;
