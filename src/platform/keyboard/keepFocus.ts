/** Props for a button inside a field: otherwise pressing it in a browser removes the focus from the field. */
export const keepFocus: object = {
  onMouseDown: (event: { preventDefault(): void }) => event.preventDefault(),
};
