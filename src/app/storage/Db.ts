// The app's one way to the device's key-value store. Values are kept as JSON text, and every key that is
// written is noted in a registry, so that a sign-out can remove all that the app has stored.
import { storage } from '@/platform/system/storage';
import { createQueue } from '@/utils/serial';

/** Time in ms of each key's last write. */
type TagRegistry = Record<string, number>;

/** The registry is changed by read, change and write: one change at a time. */
const inTurn = createQueue();

export class Db {
  static readonly tagCacheKey = 'async_storage_tag';

  static async get<T = unknown>(key: string): Promise<T | null> {
    const text = await storage.get(key);
    return text === null || text === '' ? null : (JSON.parse(text) as T);
  }

  /** For what is read to be written again: a broken record counts as none, or nothing could ever mend it. */
  static getSound<T = unknown>(key: string): Promise<T | null> {
    return Db.get<T>(key).catch((fault: unknown) => {
      if (fault instanceof SyntaxError) return null;
      throw fault;
    });
  }

  static async set(key: string, value: unknown) {
    await Db.tag(key);
    await storage.set(key, JSON.stringify(value ?? null));
  }

  /** Writes the fields of a record over the stored one; a text replaces what is stored. */
  static async update(key: string, partial: string | object) {
    const value =
      typeof partial === 'string' ? partial : { ...(await Db.getSound<object>(key)), ...partial };
    await Db.set(key, value);
  }

  static async rm(key: string) {
    await Db.tag(key, true);
    await storage.remove(key);
  }

  /** Notes the key, or strikes it out; the empty key only gives the registry. */
  static tag(key: string, remove = false): Promise<TagRegistry | null> {
    return inTurn(async () => {
      const registry = await Db.getSound<TagRegistry>(Db.tagCacheKey);
      if (!key) return registry;
      const { [key]: _noted, ...others } = registry ?? {};
      const changed = remove ? others : { ...registry, [key]: Date.now() };
      if (registry || !remove) await storage.set(Db.tagCacheKey, JSON.stringify(changed));
      return changed;
    });
  }

  /** Removes noted keys: those of the list, the one of a text, or all; with true the registry goes as well. */
  static async clearTag(keys?: readonly string[] | string | true) {
    const registry = (await Db.tag('')) ?? {};
    const wanted =
      typeof keys === 'string' ? [keys] : Array.isArray(keys) ? keys : Object.keys(registry);
    for (const key of wanted) {
      if (!Object.hasOwn(registry, key)) continue;
      await Db.rm(key);
    }
    if (keys === true) await inTurn(() => storage.remove(Db.tagCacheKey));
  }
}
