// The server's answer to a login, which the SMS code then completes.
import { loginFields } from '@/app/records';
import type { Told } from '@/utils/shape';

export const loginAnswer = {
  ...loginFields,
  login_type: 'mobile',
  is_email: '1',
  /** Calling code without "+". */
  local: '',
  /** 1: the user has to enter an invitation code. */
  is_set_trade_password: 0,
  /** 1: a review account. */
  check_version: 0,
  /** Invitation code that the field contains at first. */
  friends_user: '',
  friends_tips: '',
} as const;

export type LoginAnswer = Told<typeof loginAnswer>;
