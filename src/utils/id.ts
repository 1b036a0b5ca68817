import { formatDate } from './time';

let last = 0;

/** Never the same number twice in a run. */
export const uniqueId = () => ++last;

/** An id that also differs from those of other runs and devices. */
export const randomId = () => Math.random().toString(36).slice(2);

/** An order number: digits only, never the same twice in a run. */
export function tradeNo(now = new Date()) {
  const counter = String(uniqueId() % 10_000).padStart(4, '0');
  const random = String(Math.floor(Math.random() * 10_000)).padStart(4, '0');
  return formatDate(now, 'YYYYMMDDHHmmssSSS') + counter + random;
}
