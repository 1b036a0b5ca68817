import { position } from './position';

/** After how many ms a question is answered; below 0 it fails after so many. */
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
  ['the satellites are soon there', { exact: 900, rough: 200 }, 5, 900],
  ['the satellites are silent', { exact: -8000, rough: 200 }, 500, 1200],
  ['there are no satellites', { exact: -100, rough: 2000 }, 500, 2000],
  ['there is no network', { exact: 6000, rough: -100 }, 5, 6000],
  ['there is nothing', { exact: -8000, rough: -100 }, undefined, 8000],
])('%s', async (_case, answers, accuracy, passed) => {
  delays = answers;
  const start = Date.now();
  const found = position.once().then(
    (fix) => [fix.accuracy, Date.now() - start],
    () => [undefined, Date.now() - start],
  );
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await found).toEqual([accuracy, passed]);
});
