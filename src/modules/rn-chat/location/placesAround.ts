// Loads the places around a point from the map provider.
import { mapServiceUrl } from '@/app/location/mapService';
import { Http } from '@/app/server/Http';
import { read, type Told } from '@/utils/shape';

const place = { name: '', addr: '', distance: 0, point: { x: 0, y: 0 } } as const;

/** `point` is in BD-09 coordinates; x is the longitude. */
export type Place = Told<typeof place>;

const RADIUS = 1000;

/** Returns null without an answer. */
export async function findPlaces(latitude: number, longitude: number): Promise<Place[] | null> {
  const url = mapServiceUrl('/reverse_geocoding/v3/', {
    ak: GOD.MapAppKey.service,
    extensions_poi: 1,
    radius: RADIUS,
    ret_coordtype: 'bd09ll',
    extensions_town: 'false',
    output: 'json',
    coordtype: 'bd09ll',
    location: `${latitude},${longitude}`,
  });
  const { data } = await Http.get(url, {}, null, { showsFailure: false });
  const { result } = Object(data) as { result?: { pois?: unknown } };
  return Array.isArray(result?.pois) ? read(result.pois, [place]) : null;
}

export function distanceText(distance: number) {
  if (distance < 100) return '100m内 | ';
  return distance < 1000 ? `${distance}m | ` : `${(distance / 1000).toFixed(1)}km | `;
}
