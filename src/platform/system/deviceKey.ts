/** Under which a browser keeps the id that it has made up for itself, whoever uses it. */
export const DEVICE_KEY = 'device-id';
