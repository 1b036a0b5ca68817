// The one sequence by which every purchase is placed and paid: confirm on the payment sheet, order, then pay outside the
// app, with the bank's SMS code, or not at all when the server has settled it already. It ends on the screen's record page.
import { type Answer, type Fields, Http } from '@/app/Http';

import { PopPay, type PopPayPressEvent, type PopPayStep } from './PopPay';
import type { StepSlots } from './payStep';
import { type PayOrderInfo, ThirdPayer } from './ThirdPayer';

export interface Checkout {
  /** Texts of the confirm step. */
  type: StepSlots;
  items?: PopPayStep['items'];
  /** Alias of the order action. */
  action: string;
  /** The screen's own fields of the order. */
  fields: Fields;
  payType: string;
  bankKey?: string;
  /** Fields that the SMS step sends besides its own. */
  smsFields?: Fields;
  /** Opens the page that shows the server's record of the order. */
  showResult(order: PayOrderInfo): void;
}

const SMS_STEP = ['verify', '短信验证码', '请输入银行短信验证码'] as const;
const CODE_LENGTH = 6;
/** The server hears of an outside payment a moment after the user comes back. */
const RESULT_DELAY = 500;

export function openCheckout(checkout: Checkout) {
  const {
    type,
    items,
    action,
    fields,
    payType,
    bankKey = '',
    smsFields = {},
    showResult,
  } = checkout;
  let quickPayNumber = '';

  const finish = (order: PayOrderInfo) => {
    PopPay.close();
    // A server that has ended the login leads to the login screen instead.
    if (GOD.fn.isLogin(false)) showResult(order);
  };
  const payOutside = (answer: Answer, order: PayOrderInfo) => {
    PopPay.close();
    ThirdPayer.open(answer, (_kind, _summary, ok) => {
      if (ok) setTimeout(() => showResult(order), RESULT_DELAY);
      else showResult(order);
    });
  };

  const placeOrder = async ({ value, token, that }: PopPayPressEvent) => {
    const answer = await send(action, {
      ...fields,
      pay_type: payType,
      bank_key: bankKey,
      trade_password: value,
      ...token,
    });
    if (!answer) {
      finish(ThirdPayer.parseInfo(NO_ANSWER));
      return;
    }
    if (answer.code !== Http.CODE.successCode) {
      refuse(that, answer);
      return;
    }
    const order = ThirdPayer.parseInfo(answer);
    quickPayNumber = order.quick_pay_number;
    if (answer.msg) GOD.fn.msg(answer.msg, 'success');
    if (ThirdPayer.checked(order.pay_type)) payOutside(answer, order);
    else if (order.pay_type === 'bank') that.step(true);
    else finish(order);
  };

  const confirmCode = async ({ value, token, that }: PopPayPressEvent) => {
    if (value.length !== CODE_LENGTH) {
      GOD.fn.msg('验证码错误', 'warning');
      that.closeMachine();
      return;
    }
    const answer = await send('@huifu_bank_quickpay_check', {
      ...smsFields,
      number: quickPayNumber,
      sms_code: value,
      ...token,
    });
    if (answer && answer.code !== Http.CODE.successCode) {
      refuse(that, answer);
      return;
    }
    if (answer?.msg) GOD.fn.msg(answer.msg, 'success');
    finish(ThirdPayer.parseInfo(answer ?? NO_ANSWER));
  };

  return PopPay.open([
    { type, items, machine: true, onPress: placeOrder },
    { type: SMS_STEP, machine: true, onPress: confirmCode },
  ]);
}

const NO_ANSWER: Answer = { code: null, msg: null, data: [] };

/**
 * Null when no answer came. The server may have booked all the same, so nothing is sent again: the user is shown the
 * server's record instead.
 */
async function send(action: string, fields: Fields) {
  GOD.fn.loading.show();
  const { data } = await Http.post(action, fields);
  Http.stopAstrict(action);
  if (data.code !== null) return data;
  if (!GOD.fn.isLogin(false)) return null;
  GOD.fn.msg('未收到支付结果，请以订单记录为准', 'warning', 'center', { duration: 3000 });
  return null;
}

function refuse(that: PopPayPressEvent['that'], { msg }: Answer) {
  that.clean(true, msg);
  if (msg) GOD.fn.msg(msg, 'error');
}
