/** Phones can run animations outside of the JavaScript thread; browsers can't. */
export const isNativeDriver = false;
