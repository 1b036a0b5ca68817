// Blocks the keys of the keyboard while the loading layer blocks the screen.
import { keyboard } from './keyboard';

/** Input methods report these names instead of a key. Their text can't be blocked, so the field loses the focus. */
const COMPOSING = ['Process', 'Unidentified'];

function refuse(event: Event) {
  event.stopPropagation();
  if (!(event instanceof KeyboardEvent)) event.preventDefault();
  else if (COMPOSING.includes(event.key)) keyboard.dismiss();
  // The browser's own shortcuts still work.
  else if (!event.ctrlKey && !event.metaKey && !/^F\d/.test(event.key)) event.preventDefault();
}

export function holdKeys(isHeld: boolean) {
  if (typeof window === 'undefined') return;
  const change = isHeld ? window.addEventListener : window.removeEventListener;
  change('keydown', refuse, true);
  change('beforeinput', refuse, true);
}
