// The banks of the payment processor, and the cards that the users have bound there: some are paid from, others are paid
// out to.
import { randomUUID } from 'node:crypto';

import { Refusal } from '../server/protocol';
import { worldPart } from '../server/world';
import { picture } from './pictures';
import type { User } from './users';

/** C: credit, D: debit. */
export type CardKind = 'C' | 'D';
/** What a card is bound for: purchases, or withdrawals. */
export type CardUse = 'pay' | 'payout';

export interface Bank {
  /** Its code at the processor. */
  number: string;
  name: string;
  kinds: readonly CardKind[];
  /** Most for one payment and for a day, in yuan. */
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
];

export interface BankCard {
  /** Under which the processor knows that it is bound. */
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
const cards = worldPart(
  () =>
    new Map<string, BankCard[]>([
      ['pay 100286', [card('cmb-8821', '招商银行', '6214830123458821')]],
      ['pay 100357', [card('boc-0467', '中国银行', '6217850098760467')]],
      [
        'payout 100286',
        [
          card('icbc-7890', '工商银行', '6222021234567890'),
          card('cmb-8821', '招商银行', '6214830123458821'),
        ],
      ],
      ['payout 100357', [card('boc-0467', '中国银行', '6217850098760467')]],
    ]),
);

export const cardsOf = ({ id }: User, use: CardUse): readonly BankCard[] =>
  cards().get(`${use} ${id}`) ?? [];

export function cardOf(user: User, use: CardUse, key: string) {
  const found = cardsOf(user, use).find((each) => each.key === key);
  if (!found) throw new Refusal('银行卡不存在或已解绑');
  return found;
}

/** The bank is named by its code. */
export function bindCard(
  user: User,
  use: CardUse,
  { bankCode, kind, cardNo }: { bankCode: string; kind: CardKind; cardNo: string },
) {
  const chosen = BANKS.find(({ number }) => number === bankCode);
  if (!chosen?.kinds.includes(kind)) throw new Refusal('暂不支持该银行');
  if (!/^\d{15,19}$/.test(cardNo)) throw new Refusal('银行卡号不正确');
  const others = cardsOf(user, use);
  if (others.some((each) => each.cardNo === cardNo)) throw new Refusal('该银行卡已绑定');
  const bound = card(randomUUID().slice(0, 8), chosen.name, cardNo, kind);
  cards().set(`${use} ${user.id}`, [bound, ...others]);
  return bound;
}

export function unbindCard(user: User, use: CardUse, key: string) {
  const { key: unbound } = cardOf(user, use, key);
  cards().set(
    `${use} ${user.id}`,
    cardsOf(user, use).filter((each) => each.key !== unbound),
  );
}

/** "招商银行储蓄卡 (8821)" */
export const nameOf = ({ bank: name, kind, cardNo }: BankCard) =>
  `${name}${kind === 'C' ? '信用卡' : '储蓄卡'} (${cardNo.slice(-4)})`;

export const bankLogo = (name: string) => picture('pay', `bank-${name}`);
