import { tradeNo } from './tradeNo';

test('order numbers made in the same millisecond differ', () => {
  const now = new Date('2024-05-10T10:00:00.123');
  const numbers = Array.from({ length: 5000 }, () => tradeNo(now));
  expect(numbers[0]).toMatch(/^20240510100000123\d{8}$/);
  expect(new Set(numbers).size).toBe(5000);
});
