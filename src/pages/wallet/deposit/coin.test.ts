import { read } from '@/utils/shape';

import { depositOffer, type TopUpChoice, topUpOf } from './coin';

const [coin, bare] = read(
  {
    coin_array: [{ moneyTypeArray: [{ money_code: '100' }, { money_code: 0 }] }, {}],
  },
  depositOffer,
).coin_array;
const [hundred, own] = coin!.moneyTypeArray;

const cases: [what: string, choice: Partial<TopUpChoice>, topUp: object][] = [
  ['the first amount', {}, { money: 100, option: hundred }],
  ['an own amount', { option: { ...own! }, typed: '0120' }, { money: 120, isTyped: true }],
  ['an offered amount, whatever was typed', { typed: '50' }, { money: 100, isTyped: false }],
  [
    'an amount that is no longer offered',
    { option: { ...own!, money_code: 9 } },
    { option: hundred },
  ],
];

test.each(cases)('a top-up with %s', (_what, choice, topUp) => {
  expect(topUpOf(coin!, { typed: '', ...choice })).toMatchObject(topUp);
});

test('the user can type an amount if none is offered', () => {
  expect(topUpOf(bare!, { typed: '30' })).toMatchObject({ money: 30, isTyped: true });
});
