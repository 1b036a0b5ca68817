// The part of a field's text that the latest key has replaced: a selection, or an empty range at the caret.
let range = { start: Infinity, end: Infinity };

if (typeof window !== 'undefined') {
  window.addEventListener(
    'beforeinput',
    ({ target }) => {
      if (!(target instanceof HTMLInputElement)) return;
      const { selectionStart, selectionEnd } = target;
      range = { start: selectionStart ?? Infinity, end: selectionEnd ?? Infinity };
    },
    true,
  );
}

export const typedOver = () => range;

/** Not used in a browser: there `onSelectionChange` is not called for text from an input method. */
export const noteSelection = undefined;
