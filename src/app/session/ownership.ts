// What belongs to the signed-in user ends with the login: whatever waits for the server, what lies above the screens,
// and all that was registered where it is made.
import { loading, overlay } from '@/platform/overlay/layers';

interface Owned {
  reset(): unknown;
}

const parts: Owned[] = [];

/** The end of the login resets the part. */
export function ownedByUser<Part extends Owned>(part: Part) {
  parts.push(part);
  return part;
}

let ending = new AbortController();

/** Aborted when the login ends under which it was taken. */
export const loginSignal = () => ending.signal;

/** What becomes of a call whose login has ended: nobody is there any more who could go on with its result. */
export const never = () => new Promise<never>(() => {});

export function endOwnership() {
  ending.abort();
  ending = new AbortController();
  overlay.clear();
  loading.clear();
  for (const part of parts) part.reset();
}
