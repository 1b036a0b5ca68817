// What belongs to the signed-in user ends with the login: whatever waits for the server, what lies above the screens,
// and all that was registered where it is made.
import { loading, overlay } from '@/platform/overlay/layers';
import { reportFault } from '@/platform/system/faults';

interface Owned {
  reset(): unknown;
}

const parts: Owned[] = [];

/** The end of the login resets the part. */
export function ownedByUser<Part extends Owned>(part: Part) {
  parts.push(part);
  return part;
}

let login = new AbortController();

/** Aborted when the login ends under which it was taken. */
export const loginSignal = () => login.signal;

/** What becomes of a call whose login has ended: nobody is there any more who could go on with its result. */
export const never = () => new Promise<never>(() => {});

/**
 * For a wait that is no request: for the phone, for a permission, for code that is being loaded. Whoever awaits it never
 * goes on once the login has ended.
 */
export function withinLogin<Result>(wait: Promise<Result>): Promise<Result> {
  const { signal } = login;
  return wait.finally(() => (signal.aborted ? never() : undefined));
}

/** For what may be told long after it was asked, by the phone or by a layer: after the end of the login nobody hears it. */
export function ofThisLogin<Values extends unknown[]>(callback: (...values: Values) => unknown) {
  const { signal } = login;
  return (...values: Values) => {
    if (!signal.aborted) callback(...values);
  };
}

/** A sign-in: what a guest has asked before says nothing of this login. */
export function beginOwnership() {
  login = new AbortController();
}

export function endOwnership() {
  login.abort();
  beginOwnership();
  overlay.clear();
  loading.clear();
  for (const part of parts) {
    try {
      part.reset();
    } catch (fault) {
      // The others must go all the same.
      reportFault(fault, 'sign-out');
    }
  }
}
