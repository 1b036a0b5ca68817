import { debounceFn, throttleFn } from './timing';

beforeEach(() => jest.useFakeTimers({ now: 0 }));
afterEach(() => jest.useRealTimers());

/** Makes calls at the given times and returns when each of them ran. */
function runsOf(wrap: typeof debounceFn, wait: number, calls: Record<number, string>) {
  const runs: [number, string][] = [];
  const wrapped = wrap((name: string) => runs.push([Date.now(), name]), { wait });
  for (const [at, name] of Object.entries(calls)) setTimeout(wrapped, Number(at), name);
  jest.advanceTimersByTime(10_000);
  return runs;
}

test('a debounced function runs once after the last call', () => {
  expect(runsOf(debounceFn, 500, { 0: 'a', 300: 'b', 400: 'c', 2000: 'd' })).toEqual([
    [900, 'c'],
    [2500, 'd'],
  ]);
});

test('a throttled function runs at once and does not lose the last call', () => {
  expect(runsOf(throttleFn, 1000, { 0: 'a', 200: 'b', 400: 'c', 1200: 'd', 5000: 'e' })).toEqual([
    [0, 'a'],
    [1000, 'c'],
    [2000, 'd'],
    [5000, 'e'],
  ]);
});

test.each([debounceFn, throttleFn])('nothing runs after a cancel (%#)', (wrap) => {
  const run = jest.fn();
  const wrapped = wrap(run);
  wrapped();
  wrapped();
  const before = run.mock.calls.length;
  wrapped.cancel();
  jest.advanceTimersByTime(10_000);
  expect(run).toHaveBeenCalledTimes(before);
});
