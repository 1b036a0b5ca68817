// What a user has searched for, the latest word first. It is read from the device at each opening, so that nothing of it
// outlives the login.
import { HookStore } from '@/app/storage/HookStore';
import { forgive } from '@/platform/system/faults';

const MOST = 10;

/** Panes of the same tag share a history; those without one have that of the mall. */
export function openSearchHistory(tag?: string) {
  const store = new HookStore<{ value: string }>();
  store.cacheKey = ['search_history_cache', tag].filter((part) => part !== undefined).join('_');
  const words = () =>
    store
      .getList()
      .map(({ value }) => value)
      .filter(Boolean);
  // A word that is chosen sooner must not take the place of those that are still to be read.
  const whenRead = store.init().catch(forgive('search history'));

  return {
    read: () => whenRead.then(words),
    /** Puts a word to the front; beyond the tenth they are forgotten. */
    async add(word: string) {
      await whenRead;
      store.set(word, { value: word, _rank: Date.now() });
      const kept = store.getList().slice(0, MOST);
      store.reset();
      store.setList(kept, 'value');
    },
    /** Puts one of its words to the front. */
    async raise(word: string) {
      await whenRead;
      store.setItem(word, { value: word }, Date.now());
    },
    clear() {
      store.reset();
      return store.setCache();
    },
  };
}
