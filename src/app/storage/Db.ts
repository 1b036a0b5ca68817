// The app's access to the device's key-value store. Values are stored as JSON text. A registry contains every written
// key, so that a sign-out can delete everything that the app has stored.
import { storage } from '@/platform/system/storage';
import { parseJson } from '@/utils/json';
import { getType } from '@/utils/record';
import { createQueue } from '@/utils/serial';

/** Time in ms of each key's last write. */
type TagRegistry = Record<string, number>;

/** Runs all writes in order, so that none of them can restore data after a sign-out. */
const inTurn = createQueue();

export class Db {
  static readonly tagCacheKey = 'async_storage_tag';

  static async get<T = unknown>(key: string): Promise<T | null> {
    const text = await storage.get(key);
    return text === null || text === '' ? null : (JSON.parse(text) as T);
  }

  /**
   * For records that are changed and stored again: a broken one is read as null, so that the next write replaces it.
   */
  static getUsable<T = unknown>(key: string): Promise<T | null> {
    return Db.get<T>(key).catch((fault: unknown) => {
      if (fault instanceof SyntaxError) return null;
      throw fault;
    });
  }

  static async set(key: string, value: unknown) {
    const text = JSON.stringify(value ?? null);
    await inTurn(() => write(key, text));
  }

  /** Merges the fields into the stored record; a text replaces the stored value. Returns the new value. */
  static update<Value extends string | object>(key: string, partial: Value): Promise<Value> {
    return inTurn(async () => {
      const value =
        typeof partial === 'object'
          ? { ...(await Db.getUsable<object>(key)), ...(partial as object) }
          : partial;
      await write(key, JSON.stringify(value));
      return value as Value;
    });
  }

  static rm(key: string) {
    return inTurn(() => remove(key));
  }

  /** Adds the key to the registry, or removes it. Returns the registry; the empty key changes nothing. */
  static tag(key: string, isRemoved = false) {
    return inTurn(() => (key ? note(key, isRemoved) : readRegistry()));
  }

  /**
   * Deletes the values of registered keys: of those given, or of all. With true the registry is deleted too, unless it
   * still contains keys for which `isKept` is true.
   */
  static clearTag(
    keys?: readonly string[] | string | true,
    isKept: (key: string) => boolean = () => false,
  ) {
    return inTurn(async () => {
      const registry = (await readRegistry()) ?? {};
      const wanted =
        typeof keys === 'string' ? [keys] : Array.isArray(keys) ? keys : Object.keys(registry);
      for (const key of wanted) {
        if (Object.hasOwn(registry, key) && !isKept(key)) await remove(key);
      }
      const isEmptied = !Object.keys(registry).some(isKept);
      if (keys === true && isEmptied) await storage.remove(Db.tagCacheKey);
    });
  }
}

/** If the registry is broken, all stored keys count as registered: a sign-out must leave nothing of the user. */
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
