// Opens an address outside the app.
import { checkLink, WindowBlocked } from './linkRule';

const PAGE = /^https?$/;
const SYSTEM = /^(tel|sms|mailto)$/;

export const links = {
  /** Rejects when nothing opened. The scheme of a foreign app must be named by the caller. */
  async open(url: string, ...appSchemes: string[]) {
    const scheme = checkLink(url, appSchemes);
    if (PAGE.test(scheme)) openPage(url);
    else if (SYSTEM.test(scheme)) window.location.assign(url);
    // A browser can't tell whether a foreign app is there, so none is.
    else throw new Error('No Activity found to handle Intent');
  },
};

function openPage(url: string) {
  // With "noopener" a browser would not tell whether it has opened anything.
  const page = window.open(url, '_blank');
  if (!page) throw new WindowBlocked();
  page.opener = null;
}
