// Places on the flat map, in metres from its middle, and the scale at which they are shown.
export interface MapPoint {
  longitude: number;
  latitude: number;
}

export interface Spot {
  x: number;
  y: number;
}

const RADIUS = 6378137;
const toRadians = (degrees: number) => (degrees * Math.PI) / 180;
const toDegrees = (radians: number) => (radians * 180) / Math.PI;

export const toSpot = ({ longitude, latitude }: MapPoint): Spot => ({
  x: RADIUS * toRadians(longitude),
  y: -RADIUS * Math.asinh(Math.tan(toRadians(latitude))),
});

export const toMapPoint = ({ x, y }: Spot): MapPoint => ({
  longitude: toDegrees(x / RADIUS),
  latitude: toDegrees(Math.atan(Math.sinh(-y / RADIUS))),
});

const METRE_IS_PIXEL = 18;

/** Pixels for each metre; each step of the zoom doubles them. */
export const scaleOf = (zoom: number) => 2 ** (zoom - METRE_IS_PIXEL);
