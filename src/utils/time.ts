// Durations and moments as texts. Moments are shown in the phone's local time.
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];

const digits = (value: number, count = 2) => String(value).padStart(count, '0');

/** Fills YYYY, MM, DD, HH, mm, ss and SSS into the pattern. */
export function formatDate(date: Date, pattern: string) {
  const parts: Record<string, string> = {
    YYYY: digits(date.getFullYear(), 4),
    MM: digits(date.getMonth() + 1),
    DD: digits(date.getDate()),
    HH: digits(date.getHours()),
    mm: digits(date.getMinutes()),
    ss: digits(date.getSeconds()),
    SSS: digits(date.getMilliseconds(), 3),
  };
  return pattern.replace(/YYYY|MM|DD|HH|mm|ss|SSS/g, (name) => parts[name]!);
}

const wholeSeconds = (seconds: number) =>
  seconds > 0 && seconds < Infinity ? Math.floor(seconds) : 0;

/** Elapsed time. Without "HH" in the pattern the minutes run past 59. */
export function formatTimeStr(milliseconds: unknown, pattern: string) {
  const seconds = wholeSeconds(Number(milliseconds) / 1000);
  const hours = pattern.includes('HH') ? Math.floor(seconds / HOUR) : 0;
  return pattern
    .replace('HH', digits(hours))
    .replace('mm', digits(Math.floor((seconds - hours * HOUR) / MINUTE)))
    .replace('ss', digits(seconds % MINUTE));
}

/** The length of a recording or a call. */
export function number2Date(length: unknown) {
  const seconds = wholeSeconds(Number(length));
  return formatTimeStr(seconds * 1000, seconds >= HOUR ? 'HH:mm:ss' : 'mm:ss');
}

/** The server sends seconds, the phone counts milliseconds: ten characters are seconds. */
function toMoment(time: unknown) {
  const text = String(time ?? '');
  const moment = new Date(Number(text) * (text.length === 10 ? 1000 : 1));
  return moment.getTime() > 0 ? moment : null;
}

/** The midnight that began the day so many days after this one. */
const midnight = (now: Date, days = 0) =>
  new Date(now.getFullYear(), now.getMonth(), now.getDate() + days);

/** How long ago a post was written. */
export function dynamicTimer(time: unknown, now = new Date()) {
  const moment = toMoment(time);
  if (!moment) return '';
  const age = (now.getTime() - moment.getTime()) / 1000;
  if (age < MINUTE) return '刚刚';
  if (age < HOUR) return `${Math.floor(age / MINUTE)}分钟前`;
  if (moment > midnight(now)) return `${Math.floor(age / HOUR)}小时前`;
  if (moment > midnight(now, -1)) return '昨天';
  return `${Math.ceil(age / DAY)}天前`;
}

/** When a conversation had its last message. */
export function chatMessageTimer(time: unknown, now = new Date()) {
  const moment = toMoment(time);
  if (!moment) return '';
  if (moment >= midnight(now)) return formatDate(moment, 'HH:mm');
  if (moment >= midnight(now, -1)) return moment.getHours() >= 20 ? '昨晚' : '昨天';
  const monday = midnight(now, 1 - now.getDay());
  if (moment >= monday) return WEEKDAYS[moment.getDay()]!;
  const isThisYear = moment.getFullYear() === now.getFullYear();
  return formatDate(moment, isThisYear ? 'MM月DD日' : 'YYYY年MM月DD日');
}

/**
 * The day of a moment that the server tells as a text: "2026-12-23". Without a time zone the text means the day that it
 * names; "" when it names none.
 */
export function dayOf(text: string) {
  const [, year, month, day, time = ''] =
    /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?!\d)(.*)$/.exec(text) ?? [];
  if (!year || /(Z|[+-]\d{2}:?\d{2})\s*$/.test(time)) {
    const moment = new Date(text);
    return Number.isNaN(moment.getTime()) ? '' : formatDate(moment, 'YYYY-MM-DD');
  }
  return [year, digits(Number(month)), digits(Number(day))].join('-');
}
