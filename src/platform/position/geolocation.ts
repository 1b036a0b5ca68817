// The measuring device, with the same calls on both sides.
export async function geolocation() {
  const device = globalThis.navigator?.geolocation;
  if (!device) throw new Error('no geolocation');
  return device;
}
