// How the loading of a film stands. One that broke off can be tried again.
import { useState } from 'react';

export function useFilmLoad() {
  const [attempt, setAttempt] = useState(0);
  const [isLoading, setLoading] = useState(true);
  const [hasFailed, setFailed] = useState(false);
  return {
    /** Each needs a view of its own. */
    attempt,
    isLoading,
    hasFailed,
    /** What the view tells. */
    events: { onBuffer: setLoading, onError: () => setFailed(true) },
    tryAgain() {
      setFailed(false);
      setLoading(true);
      setAttempt(attempt + 1);
    },
  };
}
