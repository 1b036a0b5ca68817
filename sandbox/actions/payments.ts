// Human verification, the bank's SMS step and the page of an outside payment.
import { checkPage, needsCheck, newPass } from '../world/checks';
import { confirmBankOrder, placeOrder } from '../world/payments';
import type { Actions, GuestActions, Pages } from '../server/protocol';

export const guestActions: GuestActions = {
  machine_init: ({ origin }) => ({ robot_url: `${origin}/check`, robot_type: 'ic' }),
};

export const actions: Actions = {
  huifu_bank_quickpay_check(call) {
    needsCheck(call);
    return confirmBankOrder(call);
  },

  order_pay_seach: () => ({ order_state: 1 }),

  card_pay: (call) => placeOrder(call, { title: '会员订阅', money: '30.00' }),
  mobile_input_create: (call) =>
    placeOrder(call, { title: '生活缴费', money: call.field('money') || '100.00' }),
  user_input_create: (call) =>
    placeOrder(call, { title: '余额充值', money: call.field('money') || '100.00' }),
  order_create: (call) =>
    placeOrder(call, { title: '商城订单', money: call.field('bouns_sum') || '100.00' }),
  video_pay: (call) => placeOrder(call, { title: '视频课程', money: '99.00' }),
};

export const pages: Pages = {
  '/check': () => checkPage(newPass()),
  '/pay': ({ field }) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>收银台</title>
<link rel="icon" href="data:,">
<style>
  body { margin: 0; padding: 48px 24px; font: 15px sans-serif; text-align: center; color: #1f2329 }
  b { display: block; margin: 16px 0 40px; font-size: 34px }
  button { width: 100%; height: 48px; border: 0; border-radius: 8px; background: #e60012; color: #fff; font-size: 16px }
</style>
<div>订单 ${field('order').replace(/\W/g, '')}</div>
<b>￥${Number(field('money')).toFixed(2)}</b>
<button>确认付款</button>
<script>
  document.querySelector('button').onclick = () => {
    const text = JSON.stringify({ state: 'paid' });
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else parent.postMessage(text, '*');
  };
</script>
`,
};
