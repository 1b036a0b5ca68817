// Formats durations, dates and times. Unless a name says otherwise, they are those of the phone's time zone.
const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];

const digits = (value: number, count = 2) => String(value).padStart(count, '0');

/** Replaces YYYY, MM, DD, HH, mm, ss and SSS in the pattern. */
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

/** Formats a duration. Without "HH" in the pattern the minutes can exceed 59. */
export function formatTimeStr(milliseconds: unknown, pattern: string) {
  const seconds = wholeSeconds(Number(milliseconds) / 1000);
  const hours = pattern.includes('HH') ? Math.floor(seconds / HOUR) : 0;
  return pattern
    .replace('HH', digits(hours))
    .replace('mm', digits(Math.floor((seconds - hours * HOUR) / MINUTE)))
    .replace('ss', digits(seconds % MINUTE));
}

/** Formats the length of a recording or a call, given in seconds. */
export function number2Date(length: unknown) {
  const seconds = wholeSeconds(Number(length));
  return formatTimeStr(seconds * 1000, seconds >= HOUR ? 'HH:mm:ss' : 'mm:ss');
}

/** Takes seconds from the server and milliseconds from the phone: a time of ten digits is in seconds. */
function toMoment(time: unknown) {
  const text = String(time ?? '');
  const moment = new Date(Number(text) * (text.length === 10 ? 1000 : 1));
  return moment.getTime() > 0 ? moment : null;
}

/** The start of today, or of the day that is `days` days later. */
const midnight = (now: Date, days = 0) =>
  new Date(now.getFullYear(), now.getMonth(), now.getDate() + days);

/** Shows how long ago a post was written. */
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

/** Shows when the last message of a conversation was sent. */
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

/** In ms. The server's days are those of China, which has no summer time. */
const SERVER_OFFSET = 8 * HOUR * 1000;

/** The server's day at a moment, such as "2026-12-23"; "" for an invalid date. The phone's day may be another one. */
export function serverDay(moment = new Date()) {
  const shifted = new Date(moment.getTime() + SERVER_OFFSET);
  return Number.isNaN(shifted.getTime()) ? '' : shifted.toISOString().slice(0, 10);
}

/**
 * Returns the server's day of a time that the server sends as a text. A text without a time zone keeps its day. Returns ""
 * if the text is not a time.
 */
export function dayOf(text: string) {
  const [, year, month, day, time = ''] =
    /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?!\d)(.*)$/.exec(text) ?? [];
  if (!year || /(Z|[+-]\d{2}:?\d{2})\s*$/.test(time)) return serverDay(new Date(text));
  return [year, digits(Number(month)), digits(Number(day))].join('-');
}
