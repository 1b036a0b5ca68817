// Converts between coordinate systems, which differ by up to a kilometre. Devices and the map's tiles use WGS-84, other
// Chinese maps use GCJ-02, and the app uses BD-09. A point is always longitude, latitude.
export type Point = [lon: number, lat: number];

const { PI, sin, cos, sqrt, atan2, hypot } = Math;
const EARTH_RADIUS = 6378245;
/** In km, for the earth as a sphere. */
const GLOBE_RADIUS = 6371;
const ECCENTRICITY = 0.006693421622965943;
const K = (3000 * PI) / 180;
export const toRadians = (degrees: number) => (degrees * PI) / 180;

const isOutsideChina = (lon: number, lat: number) =>
  lon < 72.004 || lon > 137.8347 || lat < 0.8293 || lat > 55.8271;

/** The sum of several sine waves. A larger divisor makes a longer wave. */
const waves = (value: number, ...terms: [strength: number, divisor: number][]) =>
  terms.reduce((sum, [strength, divisor]) => sum + strength * sin((value / divisor) * PI), 0) *
  (2 / 3);

export function wgsToGcj(lon: number, lat: number): Point {
  if (isOutsideChina(lon, lat)) return [lon, lat];
  const x = lon - 105;
  const y = lat - 35;
  const shared = 0.1 * x * y + waves(x, [20, 1 / 6], [20, 1 / 2]);
  const root = sqrt(Math.abs(x));
  const north =
    -100 +
    2 * x +
    3 * y +
    0.2 * y * y +
    0.2 * root +
    shared +
    waves(y, [20, 1], [40, 3], [160, 12], [320, 30]);
  const east =
    300 +
    x +
    2 * y +
    0.1 * x * x +
    0.1 * root +
    shared +
    waves(x, [20, 1], [40, 3], [150, 12], [300, 30]);
  const bend = 1 - ECCENTRICITY * sin(toRadians(lat)) ** 2;
  const meridian = (EARTH_RADIUS * (1 - ECCENTRICITY)) / (bend * sqrt(bend));
  const parallel = (EARTH_RADIUS / sqrt(bend)) * cos(toRadians(lat));
  return [lon + (east * 180) / (parallel * PI), lat + (north * 180) / (meridian * PI)];
}

export function gcjToBd(lon: number, lat: number): Point {
  const length = hypot(lon, lat) + 0.00002 * sin(lat * K);
  const angle = atan2(lat, lon) + 0.000003 * cos(lon * K);
  return [length * cos(angle) + 0.0065, length * sin(angle) + 0.006];
}

/** There is no formula for this direction, so the point is approximated: each turn comes much closer. */
export function bdToWgs(lon: number, lat: number): Point {
  const TURNS = 6;
  let point: Point = [lon, lat];
  for (let turn = 0; turn < TURNS; turn++) {
    const [shownLon, shownLat] = gcjToBd(...wgsToGcj(...point));
    point = [point[0] + lon - shownLon, point[1] + lat - shownLat];
  }
  return point;
}

export function bdConvertGd(lon: number, lat: number): Point {
  const x = lon - 0.0065;
  const y = lat - 0.006;
  const length = hypot(x, y) - 0.00002 * sin(y * K);
  const angle = atan2(y, x) - 0.000003 * cos(x * K);
  return [length * cos(angle), length * sin(angle)];
}

export function gdConvertBd(lon: number, lat: number): [lon: string, lat: string] {
  const [x, y] = gcjToBd(lon, lat);
  return [x.toFixed(6), y.toFixed(6)];
}

type Degrees = number | string;

/** The distance between two points in km. Both must be in the same coordinate system. */
export function spaceDistance(lat1: Degrees, lon1: Degrees, lat2: Degrees, lon2: Degrees) {
  const half = (from: Degrees, to: Degrees) => sin(toRadians(Number(to) - Number(from)) / 2) ** 2;
  const parallels = cos(toRadians(Number(lat1))) * cos(toRadians(Number(lat2)));
  return 2 * GLOBE_RADIUS * Math.asin(sqrt(half(lat1, lat2) + parallels * half(lon1, lon2)));
}
