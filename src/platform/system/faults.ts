/**
 * A fault of the program itself: neither the network nor the user can be blamed, and nothing may swallow it.
 * The developer sees it on the console, and every journey that meets one fails.
 */
export function reportFault(fault: unknown, where: string) {
  console.error(`${where}:`, fault);
}
