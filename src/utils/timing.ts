// Functions that run later than they are called. Whoever makes one cancels it on leaving.
interface Options {
  /** Milliseconds. */
  wait?: number;
}

export type Deferred<Args extends unknown[]> = ((...args: Args) => void) & { cancel(): void };

/** Runs once the calls have paused for the wait, with the last arguments. */
export function debounceFn<Args extends unknown[]>(
  run: (...args: Args) => unknown,
  { wait = 500 }: Options = {},
): Deferred<Args> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(timer);
  const call = (...args: Args) => {
    cancel();
    timer = setTimeout(run, wait, ...args);
  };
  return Object.assign(call, { cancel });
}

/** Runs at once, then at most once per wait; the last call of each wait is made up for at its end. */
export function throttleFn<Args extends unknown[]>(
  run: (...args: Args) => unknown,
  { wait = 1000 }: Options = {},
): Deferred<Args> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let missed: Args | undefined;

  const call = (...args: Args) => {
    if (timer !== undefined) {
      missed = args;
      return;
    }
    timer = setTimeout(endWait, wait);
    run(...args);
  };
  const cancel = () => {
    clearTimeout(timer);
    timer = undefined;
    missed = undefined;
  };
  const endWait = () => {
    const args = missed;
    cancel();
    if (args) call(...args);
  };
  return Object.assign(call, { cancel });
}
