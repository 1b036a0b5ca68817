/** Phones animate off the script thread; a browser has no such driver. */
export const isNativeDriver = false;
