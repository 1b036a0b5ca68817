import { watchTransfer } from './transfer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a transfer ends when no data moves, not when it is slow', () => {
  const transfer = watchTransfer({ idleTimeout: 1000 });
  for (let piece = 0; piece < 5; piece++) {
    jest.advanceTimersByTime(900);
    transfer.stayAlive();
  }
  expect(transfer.signal.aborted).toBe(false);
  jest.advanceTimersByTime(1000);
  expect([transfer.signal.aborted, transfer.fault()]).toEqual([true, 'timeout']);
});

test('the caller can cancel a transfer, even before it starts', () => {
  const caller = new AbortController();
  const first = watchTransfer(caller);
  expect(first.signal.aborted).toBe(false);
  caller.abort();
  for (const transfer of [first, watchTransfer(caller)]) {
    expect([transfer.signal.aborted, transfer.fault()]).toEqual([true, 'abort']);
    transfer.settle();
  }
  expect(jest.getTimerCount()).toBe(0);
});
