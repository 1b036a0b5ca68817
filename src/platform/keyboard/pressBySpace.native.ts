export const pressBySpace = (_press: () => void): object => ({});
