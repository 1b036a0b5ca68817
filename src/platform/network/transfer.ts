// What ends a transfer before its time: its caller, or too long a standstill. Phones would wait for a connection for ever.
import { debounceFn } from '@/utils/timing';

export type NetworkFault = 'abort' | 'timeout' | 'network';

export interface TransferSettings {
  /** Ends the transfer when nothing has moved for so many ms. */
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
  const callOff = () => end('abort');
  const stayAlive = debounceFn(() => end('timeout'), { wait: idleTimeout });
  stayAlive();
  signal?.addEventListener('abort', callOff);
  if (signal?.aborted) callOff();
  return {
    /** Aborted when the transfer has to end. */
    signal: ending.signal,
    /** Why the transfer failed. */
    fault: () => fault,
    /** For every byte that has moved. */
    stayAlive,
    /** For the end, whatever it was. */
    settle() {
      stayAlive.cancel();
      signal?.removeEventListener('abort', callOff);
    },
  };
}
