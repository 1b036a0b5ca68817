// The time to which a drag seeks, and the text of a time. All times are in seconds.
import { formatTimeStr } from '@/utils/time';

const HOUR = 3600;

/** Rounds down to hundredths. The small addition corrects errors of floating-point numbers. */
export const seekTime = (share: number, duration: number) =>
  Math.floor(share * duration * 100 + 1e-6) / 100;

export function seekLabel(time: number, duration: number) {
  const pattern = duration > HOUR ? 'HH:mm:ss' : 'mm:ss';
  return [time, duration].map((seconds) => formatTimeStr(seconds * 1000, pattern)).join('/');
}
