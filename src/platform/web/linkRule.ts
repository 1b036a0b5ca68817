// Decides which links may open, and where. Web pages, phone numbers and mail addresses always may; links to other apps
// only if the caller names their scheme.
const PAGES = ['http', 'https'];
const SYSTEM = ['tel', 'sms', 'mailto'];
/** Empty iframes, which pages fill themselves. */
const EMPTY = /^about:(blank|srcdoc)\b/i;

/** The browser has blocked a new window, since the user's last press was too long ago. */
export class WindowBlocked extends Error {}

const schemeOf = (url: string) => /^\s*([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase() ?? '';

/** Links with these schemes run code, or open files of the phone. */
const UNSAFE = /^(javascript|vbscript|data|blob|file|filesystem|content|intent|about)$/;

/** Allows an address's own scheme if it is safe, for callers that can't know which apps the server will name. */
export function ownSchemes(url: string) {
  const scheme = schemeOf(url);
  return scheme === '' || UNSAFE.test(scheme) ? [] : [scheme];
}

/** Returns the scheme of an address. Throws if the system may not open it. */
export function checkLink(url: string, appSchemes: readonly string[]) {
  const scheme = schemeOf(url);
  if (![...PAGES, ...SYSTEM, ...appSchemes].includes(scheme)) throw new Error(`refused: ${scheme}`);
  return scheme;
}

/** Where a link in a web page opens: inside the app, outside the app, or nowhere. */
export function targetOf(url: string, appSchemes: readonly string[]) {
  const scheme = schemeOf(url);
  if (PAGES.includes(scheme) || EMPTY.test(url)) return 'inside';
  return [...SYSTEM, ...appSchemes].includes(scheme) ? 'outside' : 'nowhere';
}
