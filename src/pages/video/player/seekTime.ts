// Times of a video, in seconds: where a drag leads, and how they are told.
import { formatTimeStr } from '@/utils/time';

const HOUR = 3600;

/** Rounded down to a hundredth, but for what the arithmetic itself has lost. */
export const seekTime = (share: number, duration: number) =>
  Math.floor(share * duration * 100 + 1e-6) / 100;

export function seekLabel(time: number, duration: number) {
  const pattern = duration > HOUR ? 'HH:mm:ss' : 'mm:ss';
  return [time, duration].map((seconds) => formatTimeStr(seconds * 1000, pattern)).join('/');
}
