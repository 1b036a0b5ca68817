// The phone's position. The last one stands in `location` of `GOD`, which goes with every request, and on the device.
// What it takes to find a position is loaded with the first search.
import { forgive } from '@/platform/system/faults';

import { Db } from '../storage/Db';
import type { CoordinateType } from './Geolocation';
import { defaultLocation, type LocationRecord } from '../records';
import { ofThisLogin, withinLogin } from '../session/ownership';

export interface LocateOptions {
  /** Shows the loading layer meanwhile. */
  loading: boolean;
  /** True: a fresh position; a number: one that is not older than so many seconds. */
  force: boolean | number;
  /** The warning when even a longer search finds nothing; may be the key of a text. */
  toast: string;
  CoorType: CoordinateType;
  /** Searches once more, and longer, when the first attempt found nothing. */
  linear: boolean;
  /** False: only the coordinates are needed, and the map service is not asked for the address. */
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

/** Without a province a position has no address, and the one before it stays. */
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

/** Follows the phone and gives the first update; the callback gets every one. */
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
  withinLogin(findPhone(callback && ofThisLogin(callback), options));

async function findPhone(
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
