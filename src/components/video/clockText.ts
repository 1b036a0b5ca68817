import { number2Date } from '@/utils/time';

/** A length of time as a player shows it: 03:05, or 1:02:09. */
export const clockText = (seconds: number) => number2Date(seconds).replace(/^0(?=\d:.*:)/, '');
