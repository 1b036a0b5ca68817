/** Calls the listener when the browser has a network again. */
export function onOnline(listener: () => void) {
  if (typeof addEventListener === 'function') addEventListener('online', listener);
}
