// Returns positions in the coordinates of the map service, each with its address.
import { type Fix, position } from '@/platform/position/position';
import { send } from '@/platform/network/request';
import { gcjToBd, type Point, spaceDistance, wgsToGcj } from '@/platform/position/coordinates';
import { anyParams } from '@/utils/path';

import { mapServiceUrl } from './mapService';
import { defaultLocation, type LocationRecord } from '../records';

export type CoordinateType = 'bd09ll' | 'gcj02' | 'wgs84';
/** The address fields of a position. */
type Address = Partial<LocationRecord>;

/** In ms. */
const ADDRESS_TIME_LIMIT = 5000;
/** In ms. If there is no position after this time, an empty one is reported. */
const POSITION_TIME_LIMIT = 12_000;
/** In km. Within this distance of the last position, the last address is reused. */
const SAME_PLACE = 0.03;

let named: { at: Point; address: Address } | null = null;
let stopWatching = () => {};

async function addressOf([lon, lat]: Point): Promise<Address> {
  if (named && spaceDistance(lat, lon, named.at[1], named.at[0]) < SAME_PLACE) return named.address;
  try {
    const url = mapServiceUrl('/reverse_geocoding/v3/', {
      ak: GOD.MapAppKey.service,
      output: 'json',
      coordtype: 'bd09ll',
      location: `${lat},${lon}`,
    });
    const address = readAddress(
      JSON.parse((await send(url, { idleTimeout: ADDRESS_TIME_LIMIT })).text),
    );
    if (address.province) named = { at: [lon, lat], address };
    return address;
  } catch {
    return {};
  }
}

function readAddress(answer: unknown): Address {
  const text = (path: string) => String(anyParams<unknown>(answer, `result.${path}`, ''));
  const part = (name: string) => text(`addressComponent.${name}`);
  return {
    address: text('formatted_address'),
    country: part('country'),
    countryCode: part('country_code'),
    province: part('province'),
    city: part('city'),
    cityCode: text('cityCode'),
    district: part('district'),
    street: part('street'),
    streetName: part('street'),
    streetNumber: part('street_number'),
  };
}

async function describe(fix: Fix, type: CoordinateType, isNamed = true): Promise<LocationRecord> {
  const gcj = wgsToGcj(fix.longitude, fix.latitude);
  const bd = gcjToBd(...gcj);
  const points = { wgs84: [fix.longitude, fix.latitude], gcj02: gcj, bd09ll: bd };
  const [longitude, latitude] = (points[type] ?? bd) as Point;
  return {
    ...defaultLocation,
    ...(isNamed && (await addressOf(bd))),
    longitude,
    latitude,
    radius: fix.accuracy || '',
    altitude: fix.altitude || '',
    speed: fix.speed || '',
  };
}

export const Geolocation = {
  getCurrentPosition: async (type: CoordinateType, isNamed: boolean) =>
    describe(await position.once(), type, isNamed),

  /** Replaces an earlier watch. If no position is found, `onUpdate` gets the coordinates 0. */
  start(type: CoordinateType, onUpdate: (update: LocationRecord) => void) {
    stopWatching();
    let isWatching = true;
    let isFound = false;
    const take = async (fix: Fix) => {
      isFound = true;
      const update = await describe(fix, type);
      if (isWatching) onUpdate(update);
    };
    const giveUp = () => {
      clearTimeout(timer);
      if (isWatching && !isFound) onUpdate({ ...defaultLocation });
    };
    const timer = setTimeout(giveUp, POSITION_TIME_LIMIT);
    const end = position.watch(take, giveUp);
    stopWatching = () => {
      isWatching = false;
      clearTimeout(timer);
      end();
    };
  },

  stop: () => stopWatching(),
};
