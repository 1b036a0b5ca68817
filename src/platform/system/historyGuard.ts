// An extra entry in the browser's history, after the app's own entry. The back button leads from the one to the other,
// and not out of the app.
const GUARD = 'guard';

export const isGuarded = () => history.state === GUARD;

/** Call it while the user taps: browsers pass over entries that a page adds by itself, and so leave the app. */
export function guard() {
  if (!isGuarded()) history.pushState(GUARD, '');
}

/** Adds both entries again, after those that a removed iframe has left. */
export function guardAgain() {
  history.pushState(null, '');
  guard();
}
