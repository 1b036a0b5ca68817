// An extra entry in the browser's history, after the app's own entry. The back button leads from the one to the other,
// and not out of the app.
const GUARD = 'guard';

export const isGuarded = () => history.state === GUARD;

/** Must be called during a tap: the back button skips entries that were added without one, and so leaves the app. */
export function guard() {
  if (!isGuarded()) history.pushState(GUARD, '');
}

/** Adds both entries again, after those that a removed iframe has left. */
export function guardAgain() {
  history.pushState(null, '');
  guard();
}
