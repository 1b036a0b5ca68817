// The device's key-value store of texts.
import type { TextStorage } from '../types';
import { DEVICE_KEY } from './deviceKey';

/** Used where `localStorage` is missing, as in Node. The texts are lost when the process ends. */
const memory = new Map<string, string>();
const local = () => (typeof localStorage === 'undefined' ? null : localStorage);

export const storage: TextStorage = {
  async get(key) {
    return local()?.getItem(key) ?? memory.get(key) ?? null;
  },
  async set(key, text) {
    const store = local();
    if (store) store.setItem(key, text);
    else memory.set(key, text);
  },
  async remove(key) {
    local()?.removeItem(key);
    memory.delete(key);
  },
  async keys() {
    const keys = [...Object.keys(local() ?? {}), ...memory.keys()];
    return keys.filter((key) => key !== DEVICE_KEY);
  },
  onForeignChange(listener) {
    if (typeof window === 'undefined') return;
    window.addEventListener('storage', ({ key, oldValue, newValue }) =>
      listener(key, oldValue, newValue),
    );
  },
};
