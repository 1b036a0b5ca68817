// A payment into the chat whose answer is awaited. Who closes the app meanwhile learns at the next start that the money
// may have left: its message was never made.
import { Db } from '@/app/storage/Db';
import { tellUnanswered } from '@/components/pay/outcome';
import type { PopPayStep } from '@/components/pay/PopPay';
import { forgive } from '@/platform/system/faults';

const KEY = 'chat_payment';

export const notingPayment = (step: PopPayStep): PopPayStep => ({
  ...step,
  async onPress(event) {
    Db.set(KEY, true).catch(forgive(KEY));
    await step.onPress?.(event);
    Db.rm(KEY).catch(forgive(KEY));
  },
});

export async function tellLostPayment() {
  if (!GOD.fn.isLogin(false) || !(await Db.get(KEY).catch(() => null))) return;
  await Db.rm(KEY);
  tellUnanswered(
    '未收到上次红包或转账的支付结果，请查看余额；如已扣款，未领取的金额将在24小时后退回',
  );
}
