import { sandboxForTests } from '../../../tools/testing/sandbox';

import '../GOD';
import { mapSettings } from '@/platform/mapSettings';
import { overlayState } from '@/platform/overlay/layers';

import { Db } from '../storage/Db';
import {
  getLocal,
  GetLocation,
  startLocating,
  stopLocating,
  updateLocation,
} from './LocationService';
import { defaultLocation } from '../records';

const sandbox = sandboxForTests();

type Question = [
  ok: (fix: object) => void,
  fail: (fault: object) => void,
  options: PositionOptions,
];

/** What the phone measures; null if it finds no position. */
let measured: { longitude: number; latitude: number } | null;
let measurements = 0;
const device = {
  getCurrentPosition(...[ok, fail, { enableHighAccuracy }]: Question) {
    if (enableHighAccuracy) measurements += 1;
    if (measured) ok({ coords: { ...measured, accuracy: 20, altitude: null, speed: null } });
    else fail({ code: 1 });
  },
  watchPosition(...question: Question) {
    setTimeout(() => device.getCurrentPosition(...question), 0);
    return 1;
  },
  clearWatch() {},
};

beforeAll(() => {
  Object.defineProperty(globalThis, 'navigator', { value: { geolocation: device } });
  mapSettings.serviceHost = sandbox.origin;
});
beforeEach(() => {
  measurements = 0;
  measured = { longitude: 121.4737, latitude: 31.2304 };
  Object.assign(GOD.location, defaultLocation);
});

const onMap = { longitude: expect.closeTo(121.484781, 5), latitude: expect.closeTo(31.23431, 5) };

test('a position is converted, stored with its address, and reused while it is fresh', async () => {
  const callback = jest.fn();
  const position = await getLocal(callback);
  expect(position).toMatchObject({
    ...onMap,
    city: '上海市',
    address: expect.stringMatching(/^上海市黄浦区人民大道\d+号$/),
  });
  expect(callback).toHaveBeenCalledWith(position);
  expect(GOD.location).toMatchObject({ ...onMap, province: '上海市' });
  await new Promise(setImmediate);
  expect(await Db.get('geo-location')).toMatchObject({ ...onMap, district: '黄浦区' });

  expect(await GetLocation(30)).toBe(position);
  expect(measurements).toBe(1);
  await GetLocation(true);
  expect(measurements).toBe(2);
});

test('without an address only the coordinates change', async () => {
  measured = { longitude: 116.404, latitude: 39.915 };
  await sandbox.answer('/reverse_geocoding/v3/', { body: 'busy' });
  Object.assign(GOD.location, { province: '上海市', city: '上海市' });
  await getLocal();
  expect(GOD.location).toMatchObject({ province: '上海市', latitude: expect.closeTo(39.9227, 4) });

  // Without `isNamed` there is no request for the address.
  measured = { longitude: 120.16, latitude: 30.25 };
  expect(await getLocal(null, { isNamed: false })).toMatchObject({
    longitude: expect.closeTo(120.17, 1),
    address: '',
  });
});

test('without a position the callback is called only after a longer search', async () => {
  measured = null;
  const callback = jest.fn();
  expect(await getLocal(callback)).toMatchObject({ latitude: 0, longitude: 0 });
  expect(callback).not.toHaveBeenCalled();
  await getLocal(callback, { linear: true, loading: true, toast: '没有位置' });
  expect(callback).toHaveBeenCalledWith(expect.objectContaining({ latitude: 0 }));
  expect(overlayState.get()).toMatchObject({ loading: null, toasts: [{ text: '没有位置' }] });
});

test('stopping before the first update ends the wait for it', async () => {
  const first = startLocating();
  stopLocating();
  expect(await first).toMatchObject({ latitude: 0 });
});

test('coordinates from outside need both numbers', async () => {
  expect(await updateLocation(0, 120)).toBe(false);
  expect(GOD.location.longitude).toBe(0);
  await updateLocation(31.2, 121.4);
  expect(await Db.get('geo-location')).toEqual({ latitude: 31.2, longitude: 121.4 });
});
