// What only Android needs for calls. A browser lets a call go on in the background, and uses all earphones.

/** Lets the call go on while another app is in front. */
export function runCallService(_isOn: boolean) {}

/**
 * Requests the permission for Bluetooth earphones, if some are connected, once until the app ends. Without it a call
 * uses the phone's own microphone and earpiece.
 */
export async function requestEarphones() {}
