/** Runs tasks one after the other. The next one starts even if a task fails. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return <T>(task: () => Promise<T>): Promise<T> => {
    const result = last.then(task, task);
    last = result.catch(() => {});
    return result;
  };
}

/** Waits for the newest task. If a newer task has started by then, waits for that task too. */
export async function whenNewestEnds(newestTask: () => Promise<unknown> | null | undefined) {
  for (let task; task !== newestTask(); await task) task = newestTask();
}

/** Waits for a task, but not longer than `ms`. Returns undefined if the task takes longer: it still goes on then. */
export const waitAtMost = <T>(ms: number, task: Promise<T>) =>
  Promise.race([task, new Promise<undefined>((resolve) => setTimeout(resolve, ms, undefined))]);
