// Keeps the keyboard's keys from what has the focus, while the screen is covered.
import { keyboard } from './keyboard';

/** What an input method reports in place of a key. Its text can't be refused, so the field loses the focus. */
const COMPOSING = ['Process', 'Unidentified'];

function refuse(event: Event) {
  event.stopPropagation();
  if (!(event instanceof KeyboardEvent)) event.preventDefault();
  else if (COMPOSING.includes(event.key)) keyboard.dismiss();
  // The browser keeps its own shortcuts.
  else if (!event.ctrlKey && !event.metaKey && !/^F\d/.test(event.key)) event.preventDefault();
}

export function holdKeys(isHeld: boolean) {
  if (typeof window === 'undefined') return;
  const change = isHeld ? window.addEventListener : window.removeEventListener;
  change('keydown', refuse, true);
  change('beforeinput', refuse, true);
}
