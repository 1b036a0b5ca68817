// Whether posts have changed since the lists were loaded. The first list that comes back into sight loads anew.
import { ownedByUser } from '@/app/session/ownership';

let update_dynamic = false;

ownedByUser({ reset: () => (update_dynamic = false) });

export function noteFeedChange() {
  update_dynamic = true;
}

/** Tells it once. */
export function takeFeedChange() {
  const hasChanged = update_dynamic;
  update_dynamic = false;
  return hasChanged;
}
