// How a video stands: whether it plays, and how its loading goes. One that broke off can be tried again.
import { useState } from 'react';

export function useVideo() {
  const [isPaused, setPaused] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const [isLoading, setLoading] = useState(true);
  const [hasFailed, setFailed] = useState(false);
  return {
    isPaused,
    setPaused,
    isLoading,
    hasFailed,
    /** Each needs a view of its own. */
    attempt,
    /** For that view. */
    settings: {
      paused: isPaused,
      onBuffer: setLoading,
      onError: () => setFailed(true),
      onBlocked: () => setPaused(true),
    },
    tryAgain() {
      setFailed(false);
      setLoading(true);
      setAttempt(attempt + 1);
    },
  };
}
