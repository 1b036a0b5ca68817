/** Props for views that react to fingers instead of clicks: the keys Enter and Space press them too. */
export const pressByKey = (press: () => void): object => ({
  // Only clicks by these keys have the detail 0.
  onClick({ detail }: MouseEvent) {
    if (detail === 0) press();
  },
});
