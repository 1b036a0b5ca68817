// The state of a video: playing or paused, loading or failed, with a function to retry.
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
    /** Grows with each retry. Use it as the `key` of the VideoView: each retry needs a new view. */
    attempt,
    /** Props for the VideoView. */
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
