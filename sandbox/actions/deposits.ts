// Deposits into the wallet by payment or in USDT, and the records of exchanged Qiv豆.
import type { depositOffer } from '../../src/pages/wallet/deposit/coin';
import type { depositPage } from '../../src/pages/wallet/DepositRecord';
import type { exchangePage } from '../../src/pages/wallet/ExchangeRecord';
import type { stockExchangePage } from '../../src/pages/wallet/ExchangeStockRecord';
import { type Actions, done, page, type Sent } from '../server/protocol';
import { timeText } from '../world/clock';
import { addressOf, coinDepositsOf, creditCoins, isConfirmed } from '../world/coinDeposits';
import { exchangesOf } from '../world/exchanges';
import { book } from '../world/ledger';
import { buy, payTypes } from '../world/payments';
import { picture } from '../world/pictures';

const AMOUNTS = [50, 100, 200, 500, 1000];

/** Each tab overrides the members that it uses. */
const PLAIN = {
  address: '',
  address_show: '',
  address_tips: '',
  coin_ico: '',
  moneyTypeArray: [],
  payTypeArray: [],
};

const DONE = { state: 1, run_state_show: '已完成' };

export const actions: Actions = {
  user_input: ({ user, field }): Sent<typeof depositOffer> => ({
    coin: field('coin_type'),
    coin_array: [
      {
        ...PLAIN,
        coin_name: '余额',
        coin: 'CNY',
        type: 'pay',
        input_tips: '充值实时到账，可用于应用内消费和提现。',
        moneyTypeArray: [
          ...AMOUNTS.map((yuan) => ({ money_code: yuan, money_show: `${yuan}元` })),
          { money_code: 0, money_show: '其他金额' },
        ],
        payTypeArray: payTypes(user).filter(({ number }) => number !== 'balance'),
      },
      {
        ...PLAIN,
        coin_name: 'USDT',
        coin: 'USDT',
        type: 'address',
        address: addressOf(user),
        address_show: addressOf(user),
        coin_ico: picture('pay', 'usdt'),
        input_tips: '请使用 TRC20 网络转入，经网络确认 20 次后按当时汇率计入余额。',
      },
    ],
  }),

  user_input_create(call) {
    const title = '余额充值';
    return buy(call, {
      title,
      price: Number(call.field('money')).toFixed(2),
      deliver: ({ user, price, number }) =>
        book(user, { purpose: 'deposit', title, amount: price, order: number }),
    });
  },

  speed_input({ user }) {
    creditCoins(user);
    return done('充值已到账');
  },

  user_input_list: (call): Sent<typeof depositPage> => ({
    inputListArray: page(coinDepositsOf(call.user), call).map((deposit) => ({
      coin_type: 'USDT',
      time: timeText(deposit.time),
      state: isConfirmed(deposit) ? 1 : 0,
      state_txt: isConfirmed(deposit) ? '已到账' : '确认中',
      for_usd: deposit.usdt,
      amount: deposit.yuan,
      confirmations: deposit.confirmations,
    })),
  }),

  view_stock_send_list: (call): Sent<typeof exchangePage> => ({
    stockListArray: page(exchangesOf(call.user, 'cash'), call).map(({ time, beans, received }) => ({
      ...DONE,
      time: timeText(time),
      money: beans,
      money_in: received,
    })),
  }),

  view_stock_gu_list: (call): Sent<typeof stockExchangePage> => ({
    stockListArray: page(exchangesOf(call.user, 'stock'), call).map(
      ({ time, beans, received, price }) => ({
        ...DONE,
        time: timeText(time),
        money: beans,
        stock: received,
        price,
      }),
    ),
  }),
};
