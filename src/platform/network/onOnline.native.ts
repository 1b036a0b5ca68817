/** React Native does not report the state of the network. */
export const onOnline = (_listener: () => void) => {};
