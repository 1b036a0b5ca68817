export const isNativeDriver = true;
