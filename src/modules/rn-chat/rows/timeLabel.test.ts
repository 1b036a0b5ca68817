import { getCurrentTime } from './timeLabel';

const at = (text: string) => new Date(text).getTime();
const now = at('2024-03-13T08:00');

test.each([
  ['2024-03-13T07:10', '7:10'],
  ['2024-03-12T23:30', '23:30'],
  ['2024-03-12T07:00', '昨天 7:00'],
  ['2024-03-10T18:00', '星期日 18:00'],
  ['2024-03-09T10:00', '3-9 10:00'],
  ['2023-12-30T12:00', '2023-12-30 12:00'],
  ['2024-03-15T09:00', ''],
])('%s reads "%s"', (time, label) => {
  expect(getCurrentTime(String(at(time)), now)).toBe(label);
});
