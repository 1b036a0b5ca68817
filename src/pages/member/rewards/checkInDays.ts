// What the server tells of the morning check-in, and how its days stand in the calendar.
import type { DayMark } from './Calendar';
import { asItCame, type Told } from '@/utils/shape';
import { dayOf } from '@/utils/time';

const checkInDay = {
  date2: '',
  /** How the day is marked, from 0 for not at all. */
  is_hi: 0,
  /** What a tap on the day tells; the number 0 is nothing. */
  is_get_money: asItCame,
} as const;

export const checkInState = {
  /** 1: the user can check in now. */
  is_signature: '',
  /** 0: today wants to be seen; 1: so do the records. */
  is_signature_new: '',
  tips2: '',
  rule: '',
  monkeyArray: [checkInDay],
} as const;

export type CheckInState = Told<typeof checkInState>;

/** By `is_hi`; others above 0 have the calendar's own colour. */
const colorOf = (is_hi: number) => [undefined, '#22A7FF', GOD.Theme.theme, GOD.Theme.error][is_hi];

export function dayMarks({ monkeyArray, is_signature_new }: CheckInState, today: string) {
  const marks: Record<string, DayMark> = {
    [today]: {
      marked: true,
      selected: is_signature_new !== '' && Number(is_signature_new) === 0,
      selectedColor: GOD.Theme.start,
    },
  };
  for (const { date2, is_hi } of monkeyArray) {
    const day = dayOf(date2);
    marks[day] = {
      marked: day === today,
      selected: is_hi > 0,
      selectedColor: colorOf(is_hi),
    };
  }
  return marks;
}

/** What there is to tell of a day, or "". */
export function newsOf({ monkeyArray }: CheckInState, day: string) {
  const { is_get_money: news } = monkeyArray.findLast(({ date2 }) => dayOf(date2) === day) ?? {};
  return news === 0 ? '' : String(news ?? '');
}
