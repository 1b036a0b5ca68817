// A run lasts from the start of the app to its end. In a browser each tab is a run, and all tabs share one storage. Each
// run holds a lock until its tab closes, so the other tabs can see whether it still lasts. Phones have only one run.
import { randomId } from '@/utils/id';

const locks = typeof navigator === 'undefined' ? undefined : navigator.locks;

export const runId = randomId();

let isAnnounced: Promise<void> | null = null;

/** Resolves when other tabs can see that this run lasts. */
export const announceRun = () =>
  (isAnnounced ??= new Promise((resolve) => {
    const hold = () => {
      resolve();
      return new Promise<never>(() => {});
    };
    if (locks) locks.request(runId, hold).catch(() => resolve());
    else resolve();
  }));

/** Resolves when another run has ended. */
export async function whenRunEnds(id: string) {
  await locks?.request(id, () => {});
}
