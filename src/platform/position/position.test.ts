import { position } from './position';

/** In ms: when the device answers. A negative time means that it fails after this time. */
let delays: { exact: number; rough: number };
const device = {
  getCurrentPosition(
    ok: (fix: object) => void,
    fail: (fault: object) => void,
    { enableHighAccuracy }: PositionOptions,
  ) {
    const accuracy = enableHighAccuracy ? 5 : 500;
    const delay = enableHighAccuracy ? delays.exact : delays.rough;
    if (delay < 0) setTimeout(fail, -delay, { code: 3 });
    else setTimeout(ok, delay, { coords: { accuracy } });
  },
};

beforeAll(() => {
  Object.defineProperty(globalThis, 'navigator', { value: { geolocation: device } });
  jest.useFakeTimers();
});

test.each([
  ['the satellites answer soon', { exact: 900, rough: 200 }, 5, 900],
  ['the satellites do not answer', { exact: -8000, rough: 200 }, 500, 1200],
  ['the satellites fail', { exact: -100, rough: 2000 }, 500, 2000],
  ['the network fails', { exact: 6000, rough: -100 }, 5, 6000],
  ['both fail', { exact: -8000, rough: -100 }, undefined, 8000],
])('the position if %s', async (_case, answers, accuracy, passed) => {
  delays = answers;
  const start = Date.now();
  const found = position.once().then(
    (fix) => [fix.accuracy, Date.now() - start],
    () => [undefined, Date.now() - start],
  );
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await found).toEqual([accuracy, passed]);
});
