// An extra entry in the browser's history, after the app's own entry. The back button leads from the one to the other,
// and not out of the app.

/** The state of an entry that the app has added. Places in the history are counted from 1. */
interface Entry {
  isGuard: boolean;
  place: number;
  /** The place of the entry with which the app was opened. This entry has no state. */
  firstPlace: number;
}

const entry = () => history.state as Entry | null;

function add(isGuard: boolean) {
  const former = entry();
  history.pushState(null, '');
  // A new entry is the last one.
  const place = history.length;
  const firstPlace = former?.firstPlace ?? place - 1;
  history.replaceState({ isGuard, place, firstPlace } satisfies Entry, '');
}

export const isGuarded = () => entry()?.isGuard === true;

/** Must be called during a tap: the back button skips entries that were added without one, and so leaves the app. */
export function guard() {
  if (!isGuarded()) add(true);
}

/** Adds both entries again, after those that a removed iframe has left. */
export function guardAgain() {
  add(false);
  add(true);
}

/** Goes back before all entries of the app, or to the first one of the tab: only the browser itself can leave from there. */
export function leave() {
  const { place, firstPlace } = entry() ?? { place: 2, firstPlace: 2 };
  history.go(Math.max(1, firstPlace - 1) - place);
}
