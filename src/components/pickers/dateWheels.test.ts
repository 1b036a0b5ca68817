/*
 * Checks the wheels as plain data, without drawing them. A text goes through `createWheels`,
 * sometimes through `moveWheel`, and is read back with `readWheels`. The cases cover start values,
 * the shortening of months and the range of years.
 */
import { createWheels, moveWheel, readWheels } from './dateWheels';

const DATE = ['YYYY', '-', 'MM', '-', 'DD'];
const CLOCK = ['HH', ':', 'mm'];
const FULL = [...DATE, '', 'HH', ':', 'mm', ':', 'ss'];
/**
 * A fixed clock, 1 May 2024 at 08:09:10, since months count from 0. It also ends the default range
 * of years at 2024.
 */
const NOW = new Date(2024, 4, 1, 8, 9, 10);

// Row 124 is 2024, counted from 1900. 2030 is beyond the last row, so its wheel falls back to row
// 0. For a clock, an empty text means midnight, but an unreadable one means the current time.
test.each([
  ['2024-02-29', DATE, '2024-02-29', [124, 0, 1, 0, 28]],
  ['', DATE, '2024-05-01', [124, 0, 4, 0, 0]],
  ['2030-07-08', DATE, '1900-07-08', [0, 0, 6, 0, 7]],
  ['08:00', CLOCK, '08:00', [8, 0, 0]],
  ['', CLOCK, '00:00', [0, 0, 0]],
  ['2024-05-01 18:09:10', CLOCK, '18:09', [18, 0, 9]],
  ['没有', CLOCK, '08:09', [8, 0, 9]],
  ['2023-11-02 21:08:07', FULL, '2023-11-02 21:08:07', [123, 0, 10, 0, 1, 0, 21, 0, 8, 0, 7]],
  ['2024-05-01', ['YYYY', '年', 'MM', '月'], '2024-05', [124, 0, 4, 0]],
  ['2024-05-01', [], '', []],
])('%j in %j starts at %j', (value, format, text, select) => {
  const read = readWheels(createWheels(value, format, {}, NOW));
  expect(read).toMatchObject({ value: text, select });
});

test('a day that the month does not have becomes the last day of the month', () => {
  const leapDay = createWheels('2024-02-29', DATE, {}, NOW);
  const commonYear = moveWheel(leapDay, 0, 123);
  expect(readWheels(commonYear).value).toBe('2023-02-28');
  expect(moveWheel(commonYear, 0, 123)).toBe(commonYear);

  const march = createWheels('2024-03-31', DATE, {}, NOW);
  const april = moveWheel(march, 2, 3);
  expect(readWheels(april).value).toBe('2024-04-30');
  // April has 30 rows, so the last valid position is 29 and the requested 30 is cut back to it.
  const lateDay = moveWheel(moveWheel(april, 4, 9), 4, 30);
  expect(readWheels(lateDay).value).toBe('2024-04-30');
});

test('the caller sets the number of years', () => {
  // 174 years from 1900 on end with 2073.
  const { wheels } = createWheels('', DATE, { numberOfYears: 2024 - 1900 + 50 }, NOW);
  expect(wheels[0]!.rows.at(-1)).toBe('2073');
});
