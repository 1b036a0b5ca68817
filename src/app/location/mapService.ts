// Addresses of the map provider's web service. It counts in BD-09 unless a query says otherwise.
import { mapSettings } from '@/platform/mapSettings';

export const mapServiceUrl = (path: string, query: Record<string, string | number>) =>
  mapSettings.serviceHost + path + toQuery(query);

/** Commas stay as they are: they part the coordinates of a point. */
export const toQuery = (query: Record<string, string | number>) =>
  `?${Object.entries(query)
    .map(([name, value]) => `${name}=${encodeURIComponent(value).replaceAll('%2C', ',')}`)
    .join('&')}`;
