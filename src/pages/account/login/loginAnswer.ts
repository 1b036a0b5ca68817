// The record of a login that waits for its SMS code.
import type { Answer } from '@/app/server/Http';
import type { LoginAnswer as LoginRecord } from '@/components/GodComponent';
import { getParse } from '@/utils/path';

export interface LoginAnswer extends LoginRecord {
  phone: string;
  /** Calling code without "+". */
  local: string;
  /** 1: the user is asked who invited them. */
  is_set_trade_password: number;
  is_set_password: number;
  check_version: number;
  /** Code of the inviter. */
  friends_user: string;
  friends_tips: string;
}

const FIELDS: [string, unknown][] = [
  ['uname', ''],
  ['session_id', ''],
  ['username', ''],
  ['login_type', ''],
  ['location', ''],
  ['email', ''],
  ['lifetime', ''],
  ['is_message', ''],
  ['is_google', ''],
  ['is_email', 1],
  ['is_update_password', ''],
  ['request_url', ''],
  ['friends_user', ''],
  ['friends_tips', ''],
  ['is_set_trade_password', 0],
  ['is_set_password', 0],
  ['check_version', 0],
];

export function toLoginAnswer(answer: Answer, phone: string, local: string): LoginAnswer {
  const record = getParse([answer, 'data.0'], FIELDS) as unknown as LoginAnswer;
  return {
    ...record,
    phone,
    local,
    is_set_trade_password: Number(record.is_set_trade_password),
    is_set_password: Number(record.is_set_password),
    check_version: Number(record.check_version),
  };
}

/** Stands in when the SMS screen was opened without a login. */
export const noLogin: LoginAnswer = {
  uname: '',
  session_id: '',
  username: '',
  login_type: 'mobile',
  phone: '',
  local: '',
  is_set_trade_password: 1,
  is_set_password: 1,
  check_version: 0,
  friends_user: '',
  friends_tips: '',
};
