// The search words of the user, the latest first. The words are read from the device at each opening, so that none stay
// in memory after a sign-out.
import { HookStore } from '@/app/storage/HookStore';
import { forgive } from '@/platform/system/faults';

const MAX_WORDS = 10;

/** Pages with the same tag share a history. Without a tag, it is the history of the mall. */
export function openSearchHistory(tag?: string) {
  const store = new HookStore<{ value: string }>();
  store.cacheKey = ['search_history_cache', tag].filter((part) => part !== undefined).join('_');
  const words = () =>
    store
      .getList()
      .map(({ value }) => value)
      .filter(Boolean);
  // Each change waits until the stored words are read; otherwise the new word would replace them.
  const whenRead = store.init().catch(forgive('search history'));

  return {
    read: () => whenRead.then(words),
    /** Puts a word at the front and deletes all words after the tenth. */
    async add(word: string) {
      await whenRead;
      store.set(word, { value: word, _rank: Date.now() });
      const kept = store.getList().slice(0, MAX_WORDS);
      store.reset();
      store.setList(kept, 'value');
    },
    /** Moves a word of the history to the front. */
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
