import { uniqueId } from './id';
import { formatDate } from './time';

/** An order number: digits only, never the same twice in a run. */
export function tradeNo(now = new Date()) {
  const counter = String(uniqueId() % 10_000).padStart(4, '0');
  const random = String(Math.floor(Math.random() * 10_000)).padStart(4, '0');
  return formatDate(now, 'YYYYMMDDHHmmssSSS') + counter + random;
}
