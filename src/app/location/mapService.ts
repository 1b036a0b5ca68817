// URLs of the map provider's web service. Coordinates are BD-09 unless the query says otherwise.
import { mapSettings } from '@/platform/mapSettings';

export const mapServiceUrl = (path: string, query: Record<string, string | number>) =>
  mapSettings.serviceHost + path + toQuery(query);

/** Commas are not encoded, since they separate the coordinates of a point. */
export const toQuery = (query: Record<string, string | number>) =>
  `?${Object.entries(query)
    .map(([name, value]) => `${name}=${encodeURIComponent(value).replaceAll('%2C', ',')}`)
    .join('&')}`;
