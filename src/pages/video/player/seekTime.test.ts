import { seekLabel, seekTime } from './seekTime';

test.each([
  [100 / 600 + 75 / 375, 600, 220],
  [0.61237, 100, 61.23],
  [1, 719.97, 719.97],
  [0, 600, 0],
])('a drag to the share %d of %d s seeks to %d s', (share, duration, time) => {
  expect(seekTime(share, duration)).toBe(time);
});

test.each([
  [61.9, 7200, '00:01:01/02:00:00'],
  [3600, 3600, '60:00/60:00'],
  [0, 3600.5, '00:00:00/01:00:00'],
  [5, 60, '00:05/01:00'],
])('%d s of %d s are shown as %s', (time, duration, label) => {
  expect(seekLabel(time, duration)).toBe(label);
});
