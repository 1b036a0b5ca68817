/** Storage key of the browser's device id, which does not change with the user. */
export const DEVICE_KEY = 'device-id';
