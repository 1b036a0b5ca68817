// Places on the flat map from which tiles are cut, in metres from its middle, and the scale at which they are shown.
import { bdToWgs, gcjToBd, wgsToGcj } from '../position/coordinates';

/** BD-09, like everything that the map is told and tells. */
export interface MapPoint {
  longitude: number;
  latitude: number;
}

export interface Spot {
  x: number;
  y: number;
}

const RADIUS = 6378137;
/** Side of the flat map. */
export const WORLD = 2 * Math.PI * RADIUS;

const toRadians = (degrees: number) => (degrees * Math.PI) / 180;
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

/** Pixels for each metre; each step of the zoom doubles them. */
export const scaleOf = (zoom: number) => 2 ** (zoom - METRE_IS_PIXEL);
