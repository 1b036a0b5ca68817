// Electricity and phone bills: the amounts on offer, the paid bills, and the contracts for monthly payments.
import { BC } from '../../src/utils/number';
import type { billOffer } from '../../src/pages/wallet/bills/bill';
import type { billContract } from '../../src/pages/wallet/PrepaidRefillRecordAuto';
import type { billOrder } from '../../src/pages/wallet/PrepaidRefillRecord';
import { Refusal, type Sent, type UserCall } from '../server/protocol';
import { worldCounter, worldLists } from '../server/world';
import { needsTradePassword } from './checks';
import { daysFrom, dayText, timeText } from './clock';
import { type Order, ordersOf } from './orders';
import { payTypeNameOf, payTypes } from './payments';
import type { User } from './users';

type Tile = Sent<typeof billOffer>['moneyTypeArray'][number];

/** An amount on offer, and the discount by a coupon, both in yuan. */
const tile = (code: string, yuan: number, coupon = 0): Tile => ({
  money_show: `${yuan}元`,
  money_dis: coupon ? `券减${coupon}元` : '',
  money_price: yuan.toFixed(2),
  money_true: coupon.toFixed(2),
  money_code: `${code}${yuan}`,
  money_tips: '',
});

const LEAST = 10;
const MOST = 5000;

const ownAmount: Tile = {
  money_show: '其他金额',
  money_dis: '',
  money_price: '0',
  money_true: '0',
  money_code: '0',
  money_tips: `可充 ${LEAST} 至 ${MOST} 元的整数金额`,
};

interface BillKind {
  title: string;
  tiles: Tile[];
  /** The names of the tabs. Users can pay only the first kind of bill. */
  names: string[];
  isAccount: RegExp;
}

const power: BillKind = {
  title: '电费充值',
  tiles: [
    tile('dl', 50),
    { ...tile('dl', 100, 3), money_tips: '一般 10 分钟内到账，夜间可能稍晚' },
    tile('dl', 200, 5),
    tile('dl', 300),
    tile('dl', 500),
    ownAmount,
  ],
  names: [
    ...['电费', '水费', '燃气费', '暖气费', '宽带费', '固话费'],
    ...['有线电视', '物业费', '加油卡', '高速通行', '校园卡'],
  ],
  isAccount: /^\d{6,25}$/,
};

const phone: BillKind = {
  title: '话费充值',
  tiles: [
    tile('hf', 30),
    tile('hf', 50),
    tile('hf', 100, 2),
    tile('hf', 200, 5),
    tile('hf', 300),
    ownAmount,
  ],
  names: ['话费', '流量包', '国际漫游'],
  isAccount: /^1\d{10}$/,
};

type Fields = Record<string, string>;

/** Only the form for electricity has the field `idcard`. */
const kindOf = ({ idcard }: Fields) => (idcard === undefined ? phone : power);

/** Reads the requested bill. Its price is calculated here, not taken from the request. */
function billOf(fields: Fields) {
  const { money = '', is_dis } = fields;
  const { title, tiles } = kindOf(fields);
  const chosen = tiles.find((each) => each !== ownAmount && each.money_code === money);
  return {
    title,
    amount: chosen ? String(chosen.money_show) : `${money}元`,
    price: BC.sub(
      chosen?.money_price ?? money,
      is_dis === '1' ? (chosen?.money_true ?? 0) : 0,
    ).toFixed(2),
    isOffered: Boolean(chosen) || (/^\d+$/.test(money) && +money >= LEAST && +money <= MOST),
  };
}

/** Refuses a wrong account number and a wrong amount. */
export function readBill({ fields, field }: UserCall) {
  const { isOffered, ...bill } = billOf(fields);
  if (!kindOf(fields).isAccount.test(field('mobile'))) {
    throw new Refusal('充值号码不正确，请核对后重试');
  }
  if (!isOffered) throw new Refusal(`请输入 ${LEAST} 至 ${MOST} 元的整数金额`);
  return bill;
}

type OrderRow = Sent<typeof billOrder>;

/** Bills that were paid before the sandbox started, by user. */
const PAST: Record<
  string,
  (Omit<OrderRow, 'time' | 'state' | 'state_txt'> & { daysAgo: number })[]
> = {
  100286: [
    {
      input_type: power.title,
      order_number: 'Q79640',
      mobile: '3101128840627',
      amount: '200元',
      pay_type: '招商银行储蓄卡 (8821)',
      daysAgo: 26,
    },
    {
      input_type: phone.title,
      order_number: 'Q79358',
      mobile: '13816620286',
      amount: '100元',
      pay_type: '余额支付',
      daysAgo: 41,
    },
  ],
};

const STATES = {
  placed: [1, '待支付'],
  delivered: [2, '充值成功'],
  refused: [3, '支付失败'],
} as const;

function rowOf(order: Order): OrderRow {
  const { number, title, fields, state, time } = order;
  const [code, words] = STATES[state];
  return {
    input_type: title,
    order_number: number,
    mobile: fields.mobile ?? '',
    amount: billOf(fields).amount,
    time: timeText(time),
    pay_type: payTypeNameOf(order),
    state: code,
    state_txt: words,
  };
}

export const billsOf = (user: User): OrderRow[] => [
  ...ordersOf(user, 'mobile_input_create').map(rowOf),
  ...(PAST[user.id] ?? []).map(({ daysAgo, ...row }) => ({
    ...row,
    time: timeText(daysFrom(new Date(), -daysAgo)),
    state: 2,
    state_txt: '充值成功',
  })),
];

/** `name` is "powerfee" or "phonefee". */
export function offerTo(user: User, name: string): Sent<typeof billOffer> {
  const { title, tiles, names } = name === 'powerfee' ? power : phone;
  const last = billsOf(user).find(({ input_type }) => input_type === title);
  return {
    payTypeArray: payTypes(user, String(LEAST)),
    moneyTypeArray: tiles,
    is_mobile_input: 1,
    feeTypeArray: names.map((code_name) => ({ code_name })),
    feeDateArray: PAYDAYS.map((date) => ({ date, date_show: paydayText(date) })),
    mobile: last?.mobile ?? (name === 'phonefee' ? user.phone : ''),
    type_ico: name === 'phonefee' ? '10086' : '',
    is_auto_fee: 1,
  };
}

type Contract = Sent<typeof billContract>;

const PAYDAYS = Array.from({ length: 28 }, (_, index) => String(index + 1));
const paydayText = (date: string) => `每月 ${date} 日`;

const SIGNED = { state: 2, state_txt: '签约中' };
const ENDED = { state: 0, state_txt: '已解约' };

const lastPaid = () => dayText(daysFrom(new Date(), -41));

/** By user. The latest contract is the first. */
const contracts = worldLists<Contract>(() => ({
  100286: [
    {
      input_type: phone.title,
      order_number: 'H20817',
      mobile: '13816620286',
      amount: '100元',
      auto_date: paydayText(String(Number(lastPaid().slice(-2)))),
      pay_type: '余额支付',
      auto_date_his: lastPaid(),
      ...ENDED,
    },
  ],
}));

const newNumber = worldCounter(20_902);

export const contractsOf = ({ id }: User) => contracts(id);

export function signContract(call: UserCall) {
  const { user, field } = call;
  needsTradePassword(call);
  const { title, amount } = readBill(call);
  if (!PAYDAYS.includes(field('date'))) throw new Refusal('请选择缴费日');
  contractsOf(user).unshift({
    input_type: title,
    order_number: `H${newNumber()}`,
    mobile: field('mobile'),
    amount,
    auto_date: paydayText(field('date')),
    pay_type: '余额支付',
    auto_date_his: '--',
    ...SIGNED,
  });
}

export function endContract(user: User, number: string) {
  const contract = contractsOf(user).find(({ order_number }) => order_number === number);
  if (!contract) throw new Refusal('合约不存在');
  if (contract.state === ENDED.state) throw new Refusal('该合约已解除');
  Object.assign(contract, ENDED);
}
