// The device that measures positions. It has the same methods in browsers and on phones.
export async function geolocation() {
  const device = globalThis.navigator?.geolocation;
  if (!device) throw new Error('no geolocation');
  return device;
}
