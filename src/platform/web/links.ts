// Opens an address outside the app.
import { checkLink, WindowBlocked } from './linkRule';

const PAGE = /^https?$/;
const SYSTEM = /^(tel|sms|mailto)$/;

export const links = {
  /** Rejects if nothing was opened. `appSchemes` are the schemes of other apps that may be opened. */
  async open(url: string, ...appSchemes: string[]) {
    const scheme = checkLink(url, appSchemes);
    if (PAGE.test(scheme)) openPage(url);
    else if (SYSTEM.test(scheme)) window.location.assign(url);
    // A browser can't detect whether another app is installed, so this counts as a failure.
    else throw new Error('No Activity found to handle Intent');
  },
};

function openPage(url: string) {
  // With "noopener" `window.open` returns null even if the page was opened.
  const page = window.open(url, '_blank');
  if (!page) throw new WindowBlocked();
  page.opener = null;
}
