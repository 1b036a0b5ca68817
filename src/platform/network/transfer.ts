// Ends a transfer when the caller cancels it, or when no data has moved for too long: phones would wait forever.
import { debounceFn } from '@/utils/timing';

export type NetworkFault = 'abort' | 'timeout' | 'network';

export interface TransferSettings {
  /** In ms: ends the transfer when no data has moved for this long. */
  idleTimeout?: number;
  signal?: AbortSignal;
}

const IDLE_TIMEOUT = 60_000;

export function watchTransfer({ idleTimeout = IDLE_TIMEOUT, signal }: TransferSettings = {}) {
  const ending = new AbortController();
  let fault: NetworkFault = 'network';

  const end = (reason: NetworkFault) => {
    fault = reason;
    ending.abort();
  };
  const cancel = () => end('abort');
  const stayAlive = debounceFn(() => end('timeout'), { wait: idleTimeout });
  stayAlive();
  signal?.addEventListener('abort', cancel);
  if (signal?.aborted) cancel();
  return {
    /** Aborted when the transfer must end. */
    signal: ending.signal,
    /** Why the transfer failed. */
    fault: () => fault,
    /** Must be called whenever data has moved. */
    stayAlive,
    /** Must be called at the end of the transfer, successful or not. */
    settle() {
      stayAlive.cancel();
      signal?.removeEventListener('abort', cancel);
    },
  };
}
