/** Not needed in browsers: their screen readers speak what appears in a view with the role "status". */
export const speak = (_text: string) => {};
