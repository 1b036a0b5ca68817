// Takes a share of a red packet, or a transfer.
import { refusalOf, SILENT } from '@/app/server/ask';
import { Http } from '@/app/server/Http';

import { ChatRedPackGetStatus, ChatRedPackGroup } from '../constants';
import { askRedPack } from './redPackRecord';

/** The refusal is empty when no answer came and nothing was taken either: then the user may try again. */
export async function takeMoney(number: string): Promise<{ isTaken: boolean; refusal: string }> {
  const wait = GOD.fn.loading.wait();
  const fields = { transfer_id: number };
  try {
    const { success, data } = await Http.post('@red_get', fields, null, { tellsFailure: false });
    // The server may have booked it without an answer, now or when the user tried before.
    if (success || (await isOwn(number))) return { isTaken: true, refusal: '' };
    const refusal = data.code === null ? '' : refusalOf(data);
    if (refusal) GOD.fn.msg(refusal, 'error');
    else GOD.fn.msg('lang.system.netinfo_error', 'warning');
    return { isTaken: false, refusal };
  } finally {
    wait.end();
  }
}

async function isOwn(number: string) {
  const record = await askRedPack(number, SILENT);
  if (record?.get_state !== ChatRedPackGetStatus.SUCCESS) return false;
  // In a group others may have taken all of it.
  return record.mode !== ChatRedPackGroup.GROUP_PACK || record.is_manager === 1;
}
