/** Settings of a button inside a field: a browser would take the focus from the field before the press ends. */
export const keepFocus: object = {
  onMouseDown: (event: { preventDefault(): void }) => event.preventDefault(),
};
