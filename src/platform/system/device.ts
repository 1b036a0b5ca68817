// What the app must know of the phone. The browser stands in for an Android phone.
import { toHex } from '../digests/digest';
import { settings } from '../settings';
import { storage } from './storage';

export const platformName: 'android' | 'ios' = settings.browserPlatformName;
export const isIos = false;
export const isAndroid = true;

const ID_KEY = 'device-id';

/** A browser has no id of its own: one is made up and kept for good. */
export async function deviceId() {
  const known = await storage.get(ID_KEY);
  if (known) return known;
  const id = toHex(crypto.getRandomValues(new Uint8Array(16)));
  await storage.set(ID_KEY, id);
  return id;
}
