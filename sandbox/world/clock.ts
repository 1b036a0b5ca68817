// Times as the server sends them: always in China's time zone.

/** "2026-12-18 21:09:30" */
export const timeText = (time = new Date()) =>
  time.toLocaleString('sv-SE', { timeZone: 'Asia/Shanghai' });

/** "2026-12-18" */
export const dayText = (time?: Date) => timeText(time).slice(0, 10);

const DAY = 86_400_000;

export const daysFrom = (time: Date, days: number) => new Date(time.getTime() + days * DAY);
