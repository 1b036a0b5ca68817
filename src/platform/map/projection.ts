// Converts points to spots: positions on the flat map of the tiles, in metres from its middle.
import { bdToWgs, gcjToBd, toRadians, wgsToGcj } from '../position/coordinates';

/** In BD-09, like all points that the map receives and returns. */
export interface MapPoint {
  longitude: number;
  latitude: number;
}

export interface Spot {
  x: number;
  y: number;
}

const RADIUS = 6378137;
/** Side of the flat map in metres. */
export const WORLD = 2 * Math.PI * RADIUS;

const toDegrees = (radians: number) => (radians * 180) / Math.PI;

export function toSpot({ longitude, latitude }: MapPoint): Spot {
  const [lon, lat] = bdToWgs(longitude, latitude);
  return { x: RADIUS * toRadians(lon), y: -RADIUS * Math.asinh(Math.tan(toRadians(lat))) };
}

export function toMapPoint({ x, y }: Spot): MapPoint {
  const lat = toDegrees(Math.atan(Math.sinh(-y / RADIUS)));
  const [longitude, latitude] = gcjToBd(...wgsToGcj(toDegrees(x / RADIUS), lat));
  return { longitude, latitude };
}

const METRE_IS_PIXEL = 18;

/** Pixels per metre. Each step of the zoom doubles them. */
export const scaleOf = (zoom: number) => 2 ** (zoom - METRE_IS_PIXEL);
