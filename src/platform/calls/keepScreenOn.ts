// Who only talks doesn't touch the screen, and a phone whose screen goes dark stops the app.
import { forgive } from '../system/faults';

let isWanted = false;
let lock: WakeLockSentinel | undefined;

async function follow() {
  if (isWanted && !document.hidden) lock = await navigator.wakeLock?.request('screen');
  // Also when the answer has come too late.
  if (!isWanted) await lock?.release();
}
const tryToFollow = () => void follow().catch(forgive('screen'));

export function keepScreenOn(isOn: boolean) {
  if (isOn === isWanted) return;
  isWanted = isOn;
  tryToFollow();
  // A browser lets the screen go with every page that is hidden.
  document.addEventListener('visibilitychange', tryToFollow);
}
