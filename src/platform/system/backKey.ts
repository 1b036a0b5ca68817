// The back key. In a browser it is the window's back button and Escape; the page's address never changes.
type BackHandler = () => boolean | null | undefined;

/** React Navigation listens to the key by itself on phones only. */
export const isWatchedByNavigation = false;

const handlers: BackHandler[] = [];

/** The newest handler is asked first; true ends the round. */
const press = () =>
  handlers
    .slice()
    .reverse()
    .some((handler) => handler() === true);

/** One entry of the window's history stands between the app and the page before it. */
let isGuarded = false;

function guard() {
  if (isGuarded) return;
  history.pushState(null, '');
  isGuarded = true;
}

function listen() {
  addEventListener('pointerdown', guard, true);
  addEventListener('keydown', guard, true);
  addEventListener('popstate', () => {
    isGuarded = false;
    if (press()) guard();
  });
  const answerEscape = (event: KeyboardEvent) => {
    // Escape in an input method belongs to the input method.
    if (event.key !== 'Escape' || event.isComposing) return;
    if (press()) event.preventDefault();
  };
  // Text fields keep their keys to themselves.
  addEventListener('keydown', answerEscape, true);
}

let isListening = false;

export const backKey = {
  add(handler: BackHandler) {
    if (!isListening && typeof addEventListener === 'function') listen();
    isListening = true;
    handlers.push(handler);
    return {
      remove() {
        const index = handlers.lastIndexOf(handler);
        if (index >= 0) handlers.splice(index, 1);
      },
    };
  },
  /** A page can't close itself. */
  exitApp() {},
};
