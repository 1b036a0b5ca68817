// Loads the code of a screen when the screen is first opened.
import type { ScreenClass } from '../screen';

type ScreenModule = { default: ScreenClass };
/** The bundler's import() adds `_result` if the module has already loaded, as always on phones. */
type Fetched = Promise<ScreenModule> & { _result?: ScreenModule | Promise<ScreenModule> };

export interface LazyScreen {
  /** The screen, or null if its code has not loaded yet. */
  current(): ScreenClass | null;
  load(): Promise<ScreenClass>;
}

let lastLoad: Promise<unknown> = Promise.resolve();

/** Settles when the screen that was opened last has loaded. Less urgent code waits for it. */
export const whenFetched = () => lastLoad;

export function lazyScreen(fetchModule: () => Promise<ScreenModule>): LazyScreen {
  let screen: ScreenClass | null = null;
  return {
    current() {
      if (screen) return screen;
      const fetched = fetchModule() as Fetched;
      fetched.catch(() => {});
      const module = fetched._result;
      if (module && 'default' in module) screen = module.default;
      return screen;
    },
    // A failed download is repeated once.
    load() {
      const fetched = fetchModule()
        .catch(fetchModule)
        .then((module) => (screen = module.default));
      lastLoad = fetched.catch(() => {});
      return fetched;
    },
  };
}
