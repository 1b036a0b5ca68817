import { loginSignal, never } from './ownership';

/**
 * Calls are ignored while the last one is under way: one press is one request. What a login has left under way holds up
 * nobody under the next one.
 */
export function oneAtATime<Args extends unknown[], Result>(
  work: (...args: Args) => Promise<Result>,
) {
  /** Under which the last call has begun. */
  let login: AbortSignal | null = null;
  const isUnderWay = () => login?.aborted === false;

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
