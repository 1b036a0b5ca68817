// Reports errors in the program itself, not those caused by the network, the device or the user.

/** The error appears on the console, and makes a journey fail. */
export function reportFault(fault: unknown, where: string) {
  console.error(`${where}:`, fault);
}

/**
 * For failures that need no message, since the app can continue: a full storage, a service that does not answer. Errors
 * in the program itself are still reported.
 */
export const forgive = (where: string) => (fault: unknown) => {
  if (fault instanceof TypeError || fault instanceof ReferenceError) reportFault(fault, where);
};
