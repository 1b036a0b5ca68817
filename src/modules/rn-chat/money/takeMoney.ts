// Takes a share of a red packet, or a transfer.
import { refusalOf } from '@/app/server/ask';
import { Http } from '@/app/server/Http';

import { ChatRedPackGetStatus } from '../constants';
import { askRedPack } from './redPackRecord';

/** The refusal is empty when no answer came and nothing was taken either: then the user may try again. */
export async function takeMoney(number: string): Promise<{ isTaken: boolean; refusal: string }> {
  const wait = GOD.fn.loading.wait();
  const fields = { transfer_id: number };
  try {
    const { success, data } = await Http.post('@red_get', fields, null, { tellsFailure: false });
    if (success) return { isTaken: true, refusal: '' };
    if (data.code !== null) {
      const refusal = refusalOf(data);
      GOD.fn.msg(refusal, 'error');
      return { isTaken: false, refusal };
    }
    // The server may have booked it all the same.
    const record = await askRedPack(number, { loading: false, refusal: null });
    const isTaken = record?.get_state === ChatRedPackGetStatus.SUCCESS;
    if (!isTaken) GOD.fn.msg('lang.system.netinfo_error', 'warning');
    return { isTaken, refusal: '' };
  } finally {
    wait.end();
  }
}
