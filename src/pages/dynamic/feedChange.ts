// Notes that posts have changed since the lists were loaded, so that the next visible list reloads.
import { ownedByUser } from '@/app/session/ownership';

let update_dynamic = false;

ownedByUser({ reset: () => (update_dynamic = false) });

export function noteFeedChange() {
  update_dynamic = true;
}

/** Returns true only once after a change. */
export function takeFeedChange() {
  const hasChanged = update_dynamic;
  update_dynamic = false;
  return hasChanged;
}
