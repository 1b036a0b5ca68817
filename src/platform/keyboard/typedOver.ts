// What the latest key takes the place of in its field: a stretch of the text, or just the spot where the caret stands.
let stretch = { start: Infinity, end: Infinity };

if (typeof window !== 'undefined') {
  window.addEventListener(
    'beforeinput',
    ({ target }) => {
      if (!(target instanceof HTMLInputElement)) return;
      const { selectionStart, selectionEnd } = target;
      stretch = { start: selectionStart ?? Infinity, end: selectionEnd ?? Infinity };
    },
    true,
  );
}

export const typedOver = () => stretch;

/** TextInput's own event keeps silent when no key is pressed, as by an input method. */
export const noteSelection = undefined;
