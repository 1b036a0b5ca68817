import { chatMessageTimer, dayOf, dynamicTimer, formatTimeStr, number2Date } from './time';

test.each([
  [65, '01:05'],
  ['12.7', '00:12'],
  [3599.9, '59:59'],
  [3661, '01:01:01'],
  [-1, '00:00'],
  [Infinity, '00:00'],
  ['', '00:00'],
])('a length of %p seconds', (seconds, expected) => {
  expect(number2Date(seconds)).toBe(expected);
});

test.each([
  [61_000, 'mm:ss', '01:01'],
  [3_600_000, 'mm:ss', '60:00'],
  [3_661_000, 'HH:mm:ss', '01:01:01'],
  [NaN, 'mm:ss', '00:00'],
])('%p ms as %s', (milliseconds, pattern, expected) => {
  expect(formatTimeStr(milliseconds, pattern)).toBe(expected);
});

const wednesdayNoon = new Date('2024-03-13T12:00:00');

test.each([
  ['2024-03-13T12:30:00', '刚刚'],
  ['2024-03-13T11:59:01', '刚刚'],
  ['2024-03-13T11:58:01', '1分钟前'],
  ['2024-03-13T10:00:00', '2小时前'],
  ['2024-03-12T23:00:00', '昨天'],
  ['2024-03-10T00:00:00', '4天前'],
])('a post of %s', (written, expected) => {
  const milliseconds = new Date(written).getTime();
  expect(dynamicTimer(milliseconds, wednesdayNoon)).toBe(expected);
  expect(dynamicTimer(String(milliseconds / 1000), wednesdayNoon)).toBe(expected);
});

test.each([
  ['2024-03-13T00:00:00', '00:00'],
  ['2024-03-12T21:15:00', '昨晚'],
  ['2024-03-12T00:00:00', '昨天'],
  ['2024-03-11T09:00:00', '周一'],
  ['2024-03-10T09:00:00', '03月10日'],
  ['2023-05-07T09:00:00', '2023年05月07日'],
])('a message of %s', (sent, expected) => {
  expect(chatMessageTimer(new Date(sent).getTime(), wednesdayNoon)).toBe(expected);
});

test('a message of the same week shows its weekday, even from last year; Sunday begins a new week', () => {
  const monday = new Date('2024-12-30T09:00:00').getTime();
  expect(chatMessageTimer(monday, new Date('2025-01-02T12:00:00'))).toBe('周一');
  expect(chatMessageTimer(monday, new Date('2025-01-05T12:00:00'))).toBe('2024年12月30日');
});

test('an invalid time gives an empty text', () => {
  for (const time of [null, '', 'soon', 0, 1e300]) {
    expect([dynamicTimer(time), chatMessageTimer(time)]).toEqual(['', '']);
  }
});

test.each([
  ['2026-12-01', '2026-12-01'],
  ['2026/3/7 00:00:00', '2026-03-07'],
  ['2026-12-31T17:30:00Z', '2027-01-01'],
  ['2026-12-31 23:59:59+08:00', '2026-12-31'],
  ['明天', ''],
])('the day of "%s"', (text, expected) => {
  expect(dayOf(text)).toBe(expected);
});
