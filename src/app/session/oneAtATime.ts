import { loginSignal, never } from './ownership';

/**
 * Calls are ignored while the last one is under way: one press is one request. A call from before a sign-in or a sign-out
 * does not hold up those after it.
 */
export function oneAtATime<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
) {
  /** The login under which the last call has begun; null after its end. */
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
