// Accepts a transfer, or a share of a red packet.
import { refusalOf, SILENT } from '@/app/server/ask';
import { Http } from '@/app/server/Http';

import { ChatRedPackGetStatus, ChatRedPackGroup } from '../constants';
import { askRedPack } from './redPackRecord';

/** `refusal` is the server's reason. It is empty if there was no answer: then the user can try again. */
export async function takeMoney(number: string): Promise<{ isTaken: boolean; refusal: string }> {
  const wait = GOD.fn.loading.wait();
  const fields = { transfer_id: number };
  try {
    const { success, data } = await Http.post('@red_get', fields, null, { showsFailure: false });
    // The server may have booked the money although its answer was lost, now or at an earlier attempt.
    if (success || (await hasReceived(number))) return { isTaken: true, refusal: '' };
    const refusal = data.code === null ? '' : refusalOf(data);
    if (refusal) GOD.fn.msg(refusal, 'error');
    else GOD.fn.msg('lang.system.netinfo_error', 'warning');
    return { isTaken: false, refusal };
  } finally {
    wait.end();
  }
}

async function hasReceived(number: string) {
  const record = await askRedPack(number, SILENT);
  if (record?.get_state !== ChatRedPackGetStatus.SUCCESS) return false;
  // In a group, `SUCCESS` can also mean that other members have taken all shares.
  return record.mode !== ChatRedPackGroup.GROUP_PACK || record.is_manager === 1;
}
