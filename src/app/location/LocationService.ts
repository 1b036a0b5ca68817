// Finds the phone's position. The last one is stored on the device and in `GOD.location`, which every request sends.
// The code that finds positions is loaded at the first search.
import { forgive } from '@/platform/system/faults';

import { Db } from '../storage/Db';
import type { CoordinateType } from './Geolocation';
import { defaultLocation, type LocationRecord } from '../records';
import { ofThisLogin, withinLogin } from '../session/ownership';

export interface LocateOptions {
  /** Shows the loading layer during the search. */
  loading: boolean;
  /** True: finds a new position. A number: returns the last position if it is not older than this many seconds. */
  force: boolean | number;
  /** The warning if the longer search finds nothing either: a text, or its key in the language pack. */
  toast: string;
  CoorType: CoordinateType;
  /** Starts a longer search if the first one finds nothing. */
  linear: boolean;
  /** False: only coordinates, without a request for the address. */
  isNamed: boolean;
}

type Callback = (position: LocationRecord) => unknown;

const DEFAULT_AGE = 60;
const DEFAULTS: LocateOptions = {
  loading: false,
  force: true,
  toast: 'lang.system.local_error',
  CoorType: 'bd09ll',
  linear: false,
  isNamed: true,
};

let lastPosition: LocationRecord | null = null;
let endFirstUpdate = () => {};

const loadKit = async () => (await import('./Geolocation')).Geolocation;
const hasPoint = ({ latitude, longitude }: LocationRecord) => Boolean(latitude && longitude);
const nowhere = (): LocationRecord => ({ ...defaultLocation });

/** A position without a province has no address, so the last address is kept. */
function setLocation(position: LocationRecord) {
  lastPosition = position;
  const { lasttime, direction } = GOD.location;
  const { latitude, longitude } = position;
  const known = position.province ? position : { latitude, longitude };
  Object.assign(GOD.location, known, { lasttime, direction });
  Db.set('geo-location', GOD.location).catch(forgive('position'));
}

export async function GetLocation(
  maxAge?: boolean | number,
  type: CoordinateType = 'bd09ll',
  isNamed = true,
): Promise<LocationRecord> {
  const now = Math.trunc(Date.now() / 1000);
  const limit = typeof maxAge === 'number' ? maxAge : DEFAULT_AGE;
  const isFresh = hasPoint(GOD.location) && now - GOD.location.lasttime < limit;
  if (maxAge !== true && isFresh) return lastPosition ?? GOD.location;

  GOD.location.lasttime = now;
  try {
    const position = await (await loadKit()).getCurrentPosition(type, isNamed);
    setLocation(position);
    return position;
  } catch {
    return nowhere();
  }
}

/** Starts watching the position. Returns the first update; the callback gets every update. */
export function startLocating(
  callback?: Callback,
  type: CoordinateType = 'bd09ll',
): Promise<LocationRecord> {
  return new Promise((resolve, reject) => {
    endFirstUpdate = () => resolve(nowhere());
    const take = (update: LocationRecord) => {
      if (hasPoint(update)) setLocation(update);
      resolve(update);
      callback?.(update);
    };
    loadKit()
      .then((kit) => kit.start(type, take))
      .catch(reject);
  });
}

export function stopLocating() {
  endFirstUpdate();
  loadKit()
    .then((kit) => kit.stop())
    .catch(forgive('position'));
}

export async function updateLocation(latitude: number, longitude: number, time?: number) {
  if (!latitude || !longitude) return false;
  Object.assign(GOD.location, { latitude, longitude }, time && { lasttime: time });
  await Db.set('geo-location', { latitude, longitude });
  return undefined;
}

/** The position for a screen. Never fails: without a position the coordinates are 0. */
export const getLocal = (callback?: Callback | null, options: Partial<LocateOptions> = {}) =>
  withinLogin(findPosition(callback && ofThisLogin(callback), options));

async function findPosition(
  callback: Callback | null | undefined,
  options: Partial<LocateOptions>,
): Promise<LocationRecord> {
  const { loading, force, toast, CoorType, linear, isNamed } = { ...DEFAULTS, ...options };
  const wait = loading ? GOD.fn.loading.wait() : null;
  try {
    const position = await GetLocation(force, CoorType, isNamed);
    if (hasPoint(position)) callback?.(position);
    if (hasPoint(position) || !linear) return position;

    const update = await startLocating();
    stopLocating();
    if (!hasPoint(update) && toast) GOD.fn.msg(toast, 'warning');
    callback?.(update);
    return update;
  } catch {
    callback?.(nowhere());
    return nowhere();
  } finally {
    wait?.end();
  }
}
