// Confirms payments by bank card and on web pages, and serves the human-verification check.
import type { CheckPage } from '../../src/components/machine/checkPage';
import { type Actions, done, type GuestActions, type Pages, Refusal } from '../server/protocol';
import { checkPage, needsCheck, newPass } from '../world/checks';
import { findOrder, payOrder } from '../world/orders';
import { confirmBankOrder, payPage } from '../world/payments';

export const guestActions: GuestActions = {
  machine_init: ({ origin }): CheckPage => ({ robot_url: `${origin}/check`, robot_type: 'ic' }),
};

export const actions: Actions = {
  huifu_bank_quickpay_check(call) {
    needsCheck(call);
    return confirmBankOrder(call);
  },

  order_pay_seach({ field }) {
    const { state } = findOrder(field('alipay_number'));
    if (state === 'placed' || state === 'refused') throw new Refusal('订单尚未支付');
    return done('支付成功');
  },
};

export const pages: Pages = {
  '/check': () => checkPage(newPass()),

  '/pay'({ request, field }) {
    const order = findOrder(field('order'));
    if (request.method === 'POST') payOrder(order);
    return payPage(order);
  },
};
