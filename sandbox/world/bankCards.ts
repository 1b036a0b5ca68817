// The banks of the payment processor, and the cards that users have bound for payments and withdrawals.
import { randomUUID } from 'node:crypto';

import { Refusal } from '../server/protocol';
import { worldLists, worldPart } from '../server/world';
import { picture } from './pictures';
import type { User } from './users';

/** C: credit, D: debit. */
export type CardKind = 'C' | 'D';
/** For payments, or for withdrawals. */
export type CardUse = 'pay' | 'payout';

export interface Bank {
  /** The bank's code at the payment processor. */
  number: string;
  name: string;
  kinds: readonly CardKind[];
  /** Limits in yuan, for one payment and for a day. */
  single: string;
  day: string;
}

const bank = (number: string, name: string, single: number, day: number, kinds = 'DC'): Bank => ({
  number,
  name,
  kinds: [...kinds] as CardKind[],
  single: single.toFixed(2),
  day: day.toFixed(2),
});

export const BANKS: readonly Bank[] = [
  bank('01020000', '工商银行', 50_000, 50_000),
  bank('01030000', '农业银行', 20_000, 50_000),
  bank('01040000', '中国银行', 50_000, 500_000),
  bank('01050000', '建设银行', 50_000, 100_000),
  bank('03010000', '交通银行', 10_000, 50_000),
  bank('03080000', '招商银行', 50_000, 200_000),
  bank('04030000', '邮储银行', 5000, 20_000),
  bank('03020000', '中信银行', 10_000, 50_000),
  bank('03030000', '光大银行', 50_000, 100_000),
  bank('03050000', '民生银行', 50_000, 50_000),
  bank('03060000', '广发银行', 50_000, 200_000),
  bank('03070000', '平安银行', 50_000, 100_000),
  bank('03090000', '兴业银行', 50_000, 50_000),
  bank('03100000', '浦发银行', 10_000, 50_000),
  bank('04012900', '上海银行', 5000, 20_000, 'D'),
  bank('14055810', '广东省农村信用社联合社', 5000, 10_000, 'D'),
];

export interface BankCard {
  /** The id of the bound card at the payment processor. */
  key: string;
  bank: string;
  kind: CardKind;
  cardNo: string;
}

const card = (key: string, bankName: string, cardNo: string, kind: CardKind = 'D'): BankCard => ({
  key,
  bank: bankName,
  kind,
  cardNo,
});

/** By use and the user's id. */
const cards = worldLists<BankCard>(() => ({
  'pay 100286': [card('cmb-8821', '招商银行', '6214830123458821')],
  'pay 100357': [card('boc-0467', '中国银行', '6217850098760467')],
  'payout 100286': [
    card('icbc-7890', '工商银行', '6222021234567890'),
    card('cmb-8821', '招商银行', '6214830123458821'),
  ],
  'payout 100357': [card('boc-0467', '中国银行', '6217850098760467')],
}));

export const cardsOf = ({ id }: User, use: CardUse) => cards(`${use} ${id}`);

export function cardOf(user: User, use: CardUse, key: string) {
  const found = cardsOf(user, use).find((each) => each.key === key);
  if (!found) throw new Refusal('银行卡不存在或已解绑');
  return found;
}

/** What the user types to bind a card. */
export interface CardForm {
  bankCode: string;
  kind: CardKind;
  cardNo: string;
  holder: string;
  holderId: string;
  phone: string;
  /** For credit cards only. */
  expiration: string;
  safetyCode: string;
}

const RULES: [member: keyof CardForm, rule: RegExp, refusal: string][] = [
  ['holder', /\S/, '请填写持卡人姓名'],
  ['holderId', /^\d{17}[\dX]$/i, '身份证号不正确'],
  ['cardNo', /^\d{15,19}$/, '银行卡号不正确'],
  ['phone', /^1\d{10}$/, '预留手机号码不正确'],
];
const CREDIT_RULES: typeof RULES = [
  ['expiration', /^(0[1-9]|1[0-2])\d\d$/, '卡有效期不正确'],
  ['safetyCode', /^\d{3}$/, '卡验证码不正确'],
];

/** Returns the card, or refuses a form with a mistake. */
function checkCard(user: User, use: CardUse, form: CardForm): BankCard {
  const { bankCode, kind, cardNo } = form;
  const chosen = BANKS.find(({ number }) => number === bankCode);
  if (!chosen?.kinds.includes(kind)) throw new Refusal('暂不支持该银行');
  for (const [member, rule, refusal] of kind === 'C' ? [...RULES, ...CREDIT_RULES] : RULES) {
    if (!rule.test(form[member])) throw new Refusal(refusal);
  }
  if (cardsOf(user, use).some((each) => each.cardNo === cardNo)) {
    throw new Refusal('该银行卡已绑定');
  }
  return card(randomUUID().slice(0, 8), chosen.name, cardNo, kind);
}

export function bindCard(user: User, use: CardUse, form: CardForm) {
  cardsOf(user, use).unshift(checkCard(user, use, form));
}

/** By number: cards whose owner still has to type the bank's SMS code. */
const bindings = worldPart(() => new Map<string, { user: User; form: CardForm }>());

export function startBinding(user: User, form: CardForm) {
  checkCard(user, 'pay', form);
  const number = `B${randomUUID().slice(0, 8)}`;
  bindings().set(number, { user, form });
  return number;
}

export function finishBinding(user: User, number: string) {
  const binding = bindings().get(number);
  if (binding?.user !== user) throw new Refusal('请重新获取验证码');
  bindCard(user, 'pay', binding.form);
  bindings().delete(number);
}

export function unbindCard(user: User, use: CardUse, key: string) {
  const list = cardsOf(user, use);
  list.splice(list.indexOf(cardOf(user, use, key)), 1);
}

/** "招商银行储蓄卡 (8821)" */
export const nameOf = ({ bank: name, kind, cardNo }: BankCard) =>
  `${name}${kind === 'C' ? '信用卡' : '储蓄卡'} (${cardNo.slice(-4)})`;

export const bankLogo = (name: string) =>
  picture('bank', String(BANKS.findIndex((each) => each.name === name)));
