// The phone's position.
import type { LocationRecord } from './records';

/**
 * The callback runs before the promise resolves, and both receive the shared `GOD.location` object
 * itself, so changes to it show everywhere.
 */
export async function getLocal(callback?: (position: LocationRecord) => void) {
  callback?.(GOD.location);
  return GOD.location;
}
export async function startLocating(callback?: (position: LocationRecord) => void) {
  callback?.(GOD.location);
  return GOD.location;
}
export function stopLocating() {}
export async function updateLocation(_latitude: number, _longitude: number, _time?: number) {}
