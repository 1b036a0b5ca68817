import { loginSignal, never } from './ownership';

/**
 * Ignores calls while the last one is still running, so that a double tap sends one request. A call from before a
 * sign-in or sign-out does not block later calls.
 */
export function oneAtATime<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
) {
  /** The login in which the running call has started; null if no call is running. */
  let login: AbortSignal | null = null;
  const isUnderWay = () => login === loginSignal();

  const run = async (...args: Args): Promise<Result> => {
    if (isUnderWay()) return never();
    const own = loginSignal();
    login = own;
    try {
      return await work(...args);
    } finally {
      if (login === own) login = null;
    }
  };
  return Object.assign(run, { isUnderWay });
}
