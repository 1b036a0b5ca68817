import { BC, fmt2Money, fmt2Number } from './number';

test.each([
  ['1,234.50', undefined, '1234.50'],
  ['￥ 1,234.5', 2, '1234.50'],
  ['-.5', undefined, '-0.5'],
  [1e-7, undefined, '0.0000001'],
  ['12e2', undefined, '1200'],
  ['0.1234567', 6, '0.123457'],
  ['', undefined, '0'],
  ['abc', 2, '0.00'],
  ['1.2.3', undefined, '0'],
  [null, undefined, '0'],
  [undefined, undefined, '0'],
  [NaN, undefined, '0'],
  [Infinity, undefined, '0'],
  [{}, undefined, '0'],
  ['1e999999999', undefined, '0'],
  ['9'.repeat(1e6), undefined, '0'],
])('the number in %.20p with %p decimals', (value, decimals, expected) => {
  expect(fmt2Number(value, decimals)).toBe(expected);
});

test.each([
  ['59.7', 2, '59.70'],
  [1.005, 2, '1.01'],
  [-1.005, 2, '-1.01'],
  ['-0.001', 2, '0.00'],
  ['9.999', 2, '10.00'],
  ['12345678901234567.891', 2, '12345678901234567.89'],
  ['', 2, '0.00'],
  ['19.00', 0, '19'],
  ['19.90', 0, '19.90'],
  ['100.001', 0, '100'],
])('the amount %p with %p decimals', (value, decimals, expected) => {
  expect(fmt2Money(value, decimals)).toBe(expected);
});

test('arithmetic is exact', () => {
  expect(BC.mul('1.1', '3').toFixed(2)).toBe('3.30');
  expect(BC.mul('', '3').toFixed(2)).toBe('0.00');
  expect(String(BC.sub(99.9, 0.1))).toBe('99.8');
  expect(String(BC.add('0.1', 0.25))).toBe('0.35');
  expect(fmt2Money(BC.sub(BC.mul('19.99', 3), '60'))).toBe('-0.03');
});
