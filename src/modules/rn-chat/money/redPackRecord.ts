// What the server knows of a red packet or a transfer.
import { ask, type AskOptions } from '@/app/server/ask';
import type { Told } from '@/utils/shape';

import { RedPackMap } from '../service/caches';

/** On a red packet that has no words of its own. */
export const GREETING = '恭喜发财，大吉大利';

const share = {
  g_get_id: '',
  g_get_name: '',
  g_get_imgsrc: '',
  g_get_time: '',
  g_get_price: '',
} as const;

export const redPackRecord = {
  /** One of `ChatRedPackGetStatus`. */
  get_state: 0,
  /** What this user has received. */
  get_money: '',
  get_redluck_infomation: '',
  /** When it was sent, taken and paid back. */
  create_time: '',
  get_time: '',
  trade_back_time: '',
  /** One of `ChatRedPackGroup`, and of `ChatRedPackType`. */
  mode: 0,
  group_type: 0,
  redluck_title: '',
  send_headimg: '',
  send_name: '',
  /** 1 when a share of it is this user's. */
  is_manager: 0,
  /** Whose share was the largest. */
  best_id: '',
  group_get_list: [share],
} as const;

export type RedPackRecord = Told<typeof redPackRecord>;

/** The chat's cards follow what was seen last. */
export async function askRedPack(number: string, options?: AskOptions) {
  const record = await ask('send_redluck_view', { transfer_id: number }, redPackRecord, options);
  if (record) RedPackMap.setItem(number, { status: record.get_state });
  return record;
}
