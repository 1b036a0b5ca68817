import { needsCode, payRowOf, readSale } from './sale';

const row = (number: string, card_key = '', is_pay = 1, is_add = 0) => ({
  number,
  card_key,
  is_pay,
  is_add,
});
const ADD = row('', '', 1, 1);
const EMPTY_BALANCE = row('balance', '', 0);
const [BALANCE, OLD_CARD, NEW_CARD] = [row('balance'), row('bank', 'old'), row('bank', 'new')];

test.each([
  ['nobody has chosen', [ADD, EMPTY_BALANCE, OLD_CARD], undefined, OLD_CARD],
  ['a new card stands before the chosen one', [NEW_CARD, OLD_CARD], OLD_CARD, OLD_CARD],
  ['the chosen card is gone', [BALANCE, NEW_CARD], OLD_CARD, BALANCE],
  // The money goes by no other way than the one that the user knows of.
  ['the chosen balance is used up', [EMPTY_BALANCE, OLD_CARD], BALANCE, EMPTY_BALANCE],
  ['nothing can pay', [ADD, EMPTY_BALANCE], undefined, undefined],
])('how a course is paid when %s', (_case, rows, chosen, expected) => {
  expect(payRowOf(rows, chosen)).toBe(expected);
});

test('a plan that takes codes only may stand in either place', () => {
  const plans = { mainArray: [{ is_max2: 0 }, { is_max2: '1' }] };
  const places = [plans, { videoResultData: [plans] }, {}].map((told) =>
    [0, 1, 2].map((place) => needsCode(readSale(told), place)),
  );
  expect(places).toEqual([
    [false, true, false],
    [false, true, false],
    [false, false, false],
  ]);
});

test('a course is sold at the price of the sale, if that names one', () => {
  const videoResultData = [{ title: '手冲咖啡', price: '39.00' }];
  const prices = [{ videoResultData }, { videoResultData, price: '29.00' }, {}].map(
    (told) => readSale(told).price,
  );
  expect(prices).toEqual(['39.00', '29.00', '0.00']);
});
