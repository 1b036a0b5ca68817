/** Not needed in browsers, which ignore the phone's font size. */
export function keepTextSize() {}
