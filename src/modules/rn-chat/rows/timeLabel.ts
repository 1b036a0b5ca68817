// The time label above a message.
const DAY = 24 * 60 * 60 * 1000;
const WEEKDAYS = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六'];

/** A day is 24 hours here, not a calendar day. Earlier days of the current week are shown as weekdays. */
export function getCurrentTime(time: number | string, now = Date.now()) {
  const moment = new Date(Math.trunc(Number(time)));
  const today = new Date(now);
  const clock = `${moment.getHours()}:${String(moment.getMinutes()).padStart(2, '0')}`;
  const days = Math.trunc((now - moment.getTime()) / DAY);
  if (days === 0) return clock;
  if (days === 1) return `昨天 ${clock}`;
  if (!(days > 0)) return '';
  if (days < 7 && moment.getDay() < today.getDay()) return `${WEEKDAYS[moment.getDay()]} ${clock}`;
  const date = `${moment.getMonth() + 1}-${moment.getDate()} ${clock}`;
  return moment.getFullYear() === today.getFullYear() ? date : `${moment.getFullYear()}-${date}`;
}
