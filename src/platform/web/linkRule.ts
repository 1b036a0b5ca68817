// Which addresses open where: pages, calls and mails do for everybody, other apps only when the caller names them.
const PAGES = ['http', 'https'];
const SYSTEM = ['tel', 'sms', 'mailto'];
/** Empty frames, which pages fill themselves. */
const EMPTY = /^about:(blank|srcdoc)\b/i;

/** The browser keeps the app from opening a window, since the user's last press is too long ago. */
export class WindowBlocked extends Error {}

const schemeOf = (url: string) => /^\s*([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase() ?? '';

/** They run what the address holds, or show what lies on the phone. */
const UNSAFE = /^(javascript|vbscript|data|blob|file|filesystem|content|intent|about)$/;

/** The scheme that an address has by itself, for callers who can't know which apps the server will name. */
export function ownSchemes(url: string) {
  const scheme = schemeOf(url);
  return scheme === '' || UNSAFE.test(scheme) ? [] : [scheme];
}

/** The scheme of an address that may be handed to the system. */
export function checkLink(url: string, appSchemes: readonly string[]) {
  const scheme = schemeOf(url);
  if (![...PAGES, ...SYSTEM, ...appSchemes].includes(scheme)) throw new Error(`refused: ${scheme}`);
  return scheme;
}

/** Where an address belongs to which a page inside the app leads. */
export function placeOf(url: string, appSchemes: readonly string[]) {
  const scheme = schemeOf(url);
  if (PAGES.includes(scheme) || EMPTY.test(url)) return 'inside';
  return [...SYSTEM, ...appSchemes].includes(scheme) ? 'outside' : 'nowhere';
}
