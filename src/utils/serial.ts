/** Runs tasks one after another, each only when the one before has ended, however it ended. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return <T>(task: () => Promise<T>): Promise<T> => {
    const result = last.then(task, task);
    last = result.catch(() => {});
    return result;
  };
}

/** Settles once the newest of several tasks has ended, those that begin meanwhile included. */
export async function whenNewestEnds(newestTask: () => Promise<unknown> | null | undefined) {
  for (let task; task !== newestTask(); await task) task = newestTask();
}
