// Keeps the screen on during a call: when an untouched screen turns off, the phone stops the app.
import { forgive } from '../system/faults';

let isWanted = false;
let lock: WakeLockSentinel | undefined;

async function updateLock() {
  if (isWanted && !document.hidden) lock = await navigator.wakeLock?.request('screen');
  // Also releases a lock that was granted after the call had ended.
  if (!isWanted) await lock?.release();
}
const tryToUpdateLock = () => void updateLock().catch(forgive('screen'));

export function keepScreenOn(isOn: boolean) {
  if (isOn === isWanted) return;
  isWanted = isOn;
  tryToUpdateLock();
  // A browser releases the lock when the page is hidden.
  document.addEventListener('visibilitychange', tryToUpdateLock);
}
