// The app's one way to the device's key-value store. Values are kept as JSON text, and every key that is
// written is noted in a registry, so that a sign-out can remove all that the app has stored.
import { storage } from '@/platform/system/storage';
import { parseJson } from '@/utils/json';
import { getType } from '@/utils/record';
import { createQueue } from '@/utils/serial';

/** Time in ms of each key's last write. */
type TagRegistry = Record<string, number>;

/** Writes reach the device in the order in which they were asked, so nothing written before a sign-out outlives it. */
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
    const text = JSON.stringify(value ?? null);
    await inTurn(() => write(key, text));
  }

  /** Writes the fields of a record over the stored one; a text replaces what is stored. Gives what is stored then. */
  static update<Value extends string | object>(key: string, partial: Value): Promise<Value> {
    return inTurn(async () => {
      const value =
        typeof partial === 'object'
          ? { ...(await Db.getSound<object>(key)), ...(partial as object) }
          : partial;
      await write(key, JSON.stringify(value));
      return value as Value;
    });
  }

  static rm(key: string) {
    return inTurn(() => remove(key));
  }

  /** Notes the key, or strikes it out; the empty key only gives the registry. */
  static tag(key: string, isRemoved = false) {
    return inTurn(() => (key ? note(key, isRemoved) : readRegistry()));
  }

  /** Removes noted keys: those of the list, the one of a text, or all; with true the registry goes as well. */
  static clearTag(keys?: readonly string[] | string | true) {
    return inTurn(async () => {
      const registry = (await readRegistry()) ?? {};
      const wanted =
        typeof keys === 'string' ? [keys] : Array.isArray(keys) ? keys : Object.keys(registry);
      for (const key of wanted) if (Object.hasOwn(registry, key)) await remove(key);
      if (keys === true) await storage.remove(Db.tagCacheKey);
    });
  }
}

/** Where the registry is broken, all that is stored counts as noted: nothing of a user may outlive a sign-out. */
async function readRegistry(): Promise<TagRegistry | null> {
  const text = await storage.get(Db.tagCacheKey);
  if (!text) return null;
  const registry = parseJson(text);
  if (getType(registry) === 'object') return registry as TagRegistry;
  const keys = (await storage.keys()).filter((key) => key !== Db.tagCacheKey);
  return Object.fromEntries(keys.map((key) => [key, Date.now()]));
}

async function note(key: string, isRemoved: boolean) {
  const registry = await readRegistry();
  const { [key]: _noted, ...others } = registry ?? {};
  const changed = isRemoved ? others : { ...registry, [key]: Date.now() };
  if (registry || !isRemoved) await storage.set(Db.tagCacheKey, JSON.stringify(changed));
  return changed;
}

async function write(key: string, text: string) {
  await note(key, false);
  await storage.set(key, text);
}

async function remove(key: string) {
  await note(key, true);
  await storage.remove(key);
}
