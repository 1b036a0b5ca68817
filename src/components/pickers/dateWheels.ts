// The state of the wheels of the date and time picker, and the date that they show.
import { formatDate } from '@/utils/time';

export interface TimePickerValue {
  /** The date, the time, or both with a space between them, depending on the wheels. */
  value: string;
  date: string;
  time: string;
  /** The position of each wheel, including the separators. */
  select: number[];
}

interface Wheel {
  token: string;
  /** True for a separator, which has only one row. */
  isFixed: boolean;
  rows: readonly string[];
}

export interface DateWheels {
  wheels: readonly Wheel[];
  select: readonly number[];
}

export interface YearRange {
  startYear?: number;
  /** If missing, the years end with the current year. */
  numberOfYears?: number;
}

export const EMPTY_VALUE: TimePickerValue = { value: '', select: [], time: '', date: '' };

const DATE_TOKENS = ['YYYY', 'MM', 'DD'];
const TIME_TOKENS = ['HH', 'mm', 'ss'];

const twoDigits = (value: number) => String(value).padStart(2, '0');
const range = (first: number, last: number) =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => twoDigits(first + index));

const TEXT =
  /^\s*(\d{4})[-/.](\d{1,2})(?:[-/.](\d{1,2}))?(?:[T\s]*(\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?\s*$/;

/** Reads a date in local time. Returns null if the text is not a date. */
function readDate(text: string) {
  const parts = TEXT.exec(text)
    ?.slice(1)
    .map((part) => part && Number(part));
  if (!parts) return null;
  const [year, month, day, hour, minute, second] = parts as (number | undefined)[];
  return new Date(year!, month! - 1, day ?? 1, hour ?? 0, minute ?? 0, second ?? 0);
}

function startOf(value: string, format: readonly string[], now: Date) {
  const date = readDate(value);
  if (date || format.includes('YYYY')) return date ?? now;
  return readDate(`${formatDate(now, 'YYYY-MM-DD')} ${value || '00:00'}`) ?? now;
}

const daysOf = (year: number, month: number) => range(1, new Date(year, month, 0).getDate());

function rowsOf(token: string, date: Date, years: YearRange, now: Date): readonly string[] | null {
  const { startYear = 1900, numberOfYears = now.getFullYear() - startYear + 1 } = years;
  if (token === 'YYYY') return range(startYear, startYear + numberOfYears - 1);
  if (token === 'MM') return range(1, 12);
  if (token === 'DD') return daysOf(date.getFullYear(), date.getMonth() + 1);
  if (token === 'HH') return range(0, 23);
  return token === 'mm' || token === 'ss' ? range(0, 59) : null;
}

export function createWheels(
  value: string,
  format: readonly string[],
  years: YearRange = {},
  now = new Date(),
): DateWheels {
  const date = startOf(value, format, now);
  const wheels = format.map((token) => {
    const rows = rowsOf(token, date, years, now);
    return { token, isFixed: !rows, rows: rows ?? [token] };
  });
  return {
    wheels,
    select: wheels.map(({ token, isFixed, rows }) =>
      isFixed ? 0 : Math.max(0, rows.indexOf(formatDate(date, token))),
    ),
  };
}

const replaced = <Item>(list: readonly Item[], place: number, item: Item) =>
  list.map((old, index) => (index === place ? item : old));

const textAt = ({ wheels, select }: DateWheels, token: string) => {
  const place = wheels.findIndex((wheel) => wheel.token === token);
  return wheels[place]?.rows[select[place]!];
};

/**
 * Returns the same record if nothing has changed. A day that the month does not have becomes the last day of the month.
 * This can also happen if the wheel of the days is still turning when the month changes.
 */
export function moveWheel(before: DateWheels, moved: number, position: number): DateWheels {
  const after = { ...before, select: replaced(before.select, moved, position) };
  const [year, month] = [textAt(after, 'YYYY'), textAt(after, 'MM')];
  const days = year && month ? daysOf(Number(year), Number(month)) : null;
  const wheels = after.wheels.map((wheel) => {
    const isSame = wheel.token !== 'DD' || !days || days.length === wheel.rows.length;
    return isSame ? wheel : { ...wheel, rows: days };
  });
  const select = after.select.map((row, place) => Math.min(row, wheels[place]!.rows.length - 1));
  const isMoved = select.some((row, place) => row !== before.select[place]);
  return isMoved ? { wheels, select } : before;
}

export function readWheels({ wheels, select }: DateWheels): TimePickerValue {
  const join = (tokens: readonly string[], separator: string) =>
    wheels
      .map(({ token, rows }, place) => (tokens.includes(token) ? rows[select[place]!] : null))
      .filter((text) => text != null)
      .join(separator);
  const date = join(DATE_TOKENS, '-');
  const time = join(TIME_TOKENS, ':');
  return { value: [date, time].filter(Boolean).join(' '), date, time, select: [...select] };
}
