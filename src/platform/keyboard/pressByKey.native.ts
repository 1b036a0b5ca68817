export const pressByKey = (_press: () => void): object => ({});
