/** Browsers don't scale texts by a setting of the phone. */
export function keepTextSize() {}
