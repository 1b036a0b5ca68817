import { needsCode, readSale } from './sale';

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
