// The map provider's suggestions for what a user types. They count in GCJ-02.
import { mapServiceUrl } from '@/app/location/mapService';
import { type Point, spaceDistance } from '@/utils/coordinates';
import { anyParams } from '@/utils/path';

export interface PlaceSuggestion {
  name: string;
  address: string;
  province: string;
  city: string;
  district?: string;
  area?: string;
  location?: { lat: number; lng: number };
  /** From the phone; "" when it is not known. */
  distance: string;
  [own: string]: unknown;
}

/** The point is left out when the phone has not been found. */
export function suggestionUrl(query: string, region: string, point: Point | null) {
  return mapServiceUrl('/place/v2/suggestion', {
    query,
    region: region || '中国',
    city_limit: 'false',
    output: 'json',
    coord_type: 2,
    ret_coordtype: 'gcj02ll',
    ak: GOD.MapAppKey.service,
    ...(point && { location: `${point[1]},${point[0]}` }),
  });
}

/** Null when the service did not answer the question. */
export function readSuggestions(answer: unknown, point: Point | null): PlaceSuggestion[] | null {
  if (anyParams<unknown>(answer, 'status', 1) !== 0) return null;
  const rows = anyParams<unknown>(answer, 'result', []);
  if (!Array.isArray(rows)) return [];
  return rows.map((row: PlaceSuggestion) => ({ ...row, distance: distanceOf(row, point) }));
}

function distanceOf({ location }: PlaceSuggestion, point: Point | null) {
  if (!location?.lat || !location.lng || !point) return '';
  const distance = spaceDistance(location.lat, location.lng, point[1], point[0]);
  return distance < 1 ? `${(distance * 1000).toFixed(1)}m` : `${distance.toFixed(1)}km`;
}
