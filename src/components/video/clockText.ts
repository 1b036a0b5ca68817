import { number2Date } from '@/utils/time';

/** Formats a time for a player: 03:05 or 1:02:09. */
export const clockText = (seconds: number) => number2Date(seconds).replace(/^0(?=\d:.*:)/, '');
