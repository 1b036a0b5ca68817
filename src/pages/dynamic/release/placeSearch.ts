// The map provider's search for places around a point. It counts its pages from 0.
import { mapServiceUrl } from '@/app/location/mapService';
import { read } from '@/utils/shape';

import { postPlace } from './place';

export interface PlaceQuery {
  query: string;
  /** BD-09, like the position of the phone. */
  latitude: number;
  longitude: number;
}

export const PLACES_A_PAGE = 20;
/** In metres. */
const RADIUS = 20_000;

export const placeSearchUrl = ({ query, latitude, longitude }: PlaceQuery, page: number) =>
  mapServiceUrl('/place/v2/search', {
    query,
    location: `${latitude},${longitude}`,
    radius: RADIUS,
    city_limit: 'false',
    page_size: PLACES_A_PAGE,
    page_num: page,
    output: 'json',
    ak: GOD.MapAppKey.service,
  });

export const readPlaces = (answer: unknown) => read(answer, { results: [postPlace] }).results;
