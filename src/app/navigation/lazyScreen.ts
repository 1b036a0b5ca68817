// The code of a screen, fetched when the screen is first opened.
import type { ScreenClass } from '../screen';

type ScreenModule = { default: ScreenClass };
/** The bundler's import() carries the module along when it is there already: always on phones. */
type Fetched = Promise<ScreenModule> & { _result?: ScreenModule | Promise<ScreenModule> };

export interface LazyScreen {
  /** The screen, or null while its code must be waited for. */
  current(): ScreenClass | null;
  load(): Promise<ScreenClass>;
}

let newest: Promise<unknown> = Promise.resolve();

/** Settles when the code of the screen has come that was asked for last. What can wait gives way to it. */
export const whenFetched = () => newest;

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
    // A failed download is tried once more.
    load() {
      const fetched = fetchModule()
        .catch(fetchModule)
        .then((module) => (screen = module.default));
      newest = fetched.catch(() => {});
      return fetched;
    },
  };
}
