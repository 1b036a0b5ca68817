// Functions that run later than they are called. A screen cancels its own when it closes.
interface Options {
  /** In ms. */
  wait?: number;
}

export type Deferred<Args extends unknown[]> = ((...args: Args) => void) & { cancel(): void };

/** Runs `wait` ms after the last call, with its arguments. Each new call restarts the wait. */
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

/** Runs at once, then at most once per `wait`. The last call within a wait runs at its end. */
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
