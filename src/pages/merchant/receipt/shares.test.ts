import { limitShare } from './shares';

test.each([
  [70, 40, 60, true],
  [60, 40, 60, false],
  [10, 95, 5, true],
  [0, 100, 0, false],
])('%i%% next to %i%% is limited to %i%%', (wanted, other, share, isCut) => {
  expect(limitShare(wanted, other)).toEqual({ share, isCut });
});
