import { CourierTable } from './CourierTable';

test('the table contains every carrier at its position', () => {
  expect(CourierTable).toHaveLength(611);
  const heads = CourierTable.flatMap(({ t }, place) => (t === '' ? [place] : []));
  expect(heads).toEqual([
    0, 13, 39, 63, 80, 113, 126, 153, 169, 226, 267, 276, 301, 317, 325, 330, 338, 354, 364, 415,
    442, 450, 469, 498, 569,
  ]);
  expect([1, 499, 610].map((place) => CourierTable[place]!.n)).toEqual([
    '圆通快递',
    '圆通速递',
    '智谷特货',
  ]);
  const codes = CourierTable.flatMap(({ t }) => t || []);
  expect(new Set(codes).size).toBe(562);
  expect(codes.every((code) => /^[a-z0-9]{2,18}$/.test(code))).toBe(true);
});
