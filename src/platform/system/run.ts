// One run of the app. In a browser each tab is a run, and the tabs share one store: a lock that ends with its tab shows the
// others whether the run still lasts. Phones have one run at a time, and no locks.
import { randomId } from '@/utils/id';

const locks = typeof navigator === 'undefined' ? undefined : navigator.locks;

export const runId = randomId();

let isAnnounced: Promise<void> | null = null;

/** Settles once other tabs can see that this run lasts. */
export const announceRun = () =>
  (isAnnounced ??= new Promise((resolve) => {
    const hold = () => {
      resolve();
      return new Promise<never>(() => {});
    };
    if (locks) locks.request(runId, hold).catch(() => resolve());
    else resolve();
  }));

/** Settles once the run has ended. */
export async function whenRunEnds(id: string) {
  if (id === runId) await new Promise<never>(() => {});
  await locks?.request(id, () => {});
}
