// What ends a transfer before its time: its caller, or too long a standstill. Phones would wait for a connection for ever.
export type NetworkFault = 'abort' | 'timeout' | 'network';

export interface TransferSettings {
  /** Ends the transfer when nothing has moved for so many ms. */
  idleTimeout?: number;
  signal?: AbortSignal;
}

const IDLE_TIMEOUT = 60_000;

export function watchTransfer({ idleTimeout = IDLE_TIMEOUT, signal }: TransferSettings = {}) {
  const ending = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let fault: NetworkFault = 'network';

  const end = (reason: NetworkFault) => {
    fault = reason;
    ending.abort();
  };
  const callOff = () => end('abort');
  const stayAlive = () => {
    clearTimeout(timer);
    timer = setTimeout(() => end('timeout'), idleTimeout);
  };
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
      clearTimeout(timer);
      signal?.removeEventListener('abort', callOff);
    },
  };
}
