import { needsCode, readSale } from './sale';

test('the plans are read from the sale or from its course', () => {
  const plans = { mainArray: [{ is_max2: 0 }, { is_max2: '1' }] };
  const places = [plans, { videoResultData: [plans] }, {}].map((answer) =>
    [0, 1, 2].map((place) => needsCode(readSale(answer), place)),
  );
  expect(places).toEqual([
    [false, true, false],
    [false, true, false],
    [false, false, false],
  ]);
});

test('the price of the sale replaces the price of the course', () => {
  const videoResultData = [{ title: '手冲咖啡', price: '39.00' }];
  const prices = [{ videoResultData }, { videoResultData, price: '29.00' }, {}].map(
    (answer) => readSale(answer).price,
  );
  expect(prices).toEqual(['39.00', '29.00', '0.00']);
});
