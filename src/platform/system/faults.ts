// Faults of the program itself: neither the network, the device nor the user can be blamed for them.

/** The developer sees it on the console, and every journey that meets one fails. */
export function reportFault(fault: unknown, where: string) {
  console.error(`${where}:`, fault);
}

/**
 * For a failure that needs no word, since the app goes on without what has failed: a full store, a service that does not
 * answer. A fault of the program that hides among them is reported all the same.
 */
export const forgive = (where: string) => (fault: unknown) => {
  if (fault instanceof TypeError || fault instanceof ReferenceError) reportFault(fault, where);
};
