// The app as a user holds it.
import type { Page } from '@playwright/test';

import { type AccountName, ACCOUNTS, loginRecord, users } from '../sandbox/world/users';

interface Start {
  /** Who is signed in; nobody when missing. */
  user?: AccountName;
  /** What the app has stored in earlier runs, by key. */
  store?: Record<string, unknown>;
  /** Where it opens. */
  path?: string;
}

export class App {
  constructor(readonly page: Page) {}

  /** Opens the app on a phone that nobody has used, or as it was left by a user. */
  async open({ user, store = {}, path = '/' }: Start = {}) {
    const records = { ...(user && { login_token: storedLogin(user) }), ...store };
    const tags = Object.fromEntries(Object.keys(records).map((key) => [key, Date.now()]));
    const texts = Object.entries({ ...records, async_storage_tag: tags }).map(
      ([key, value]): [string, string] => [key, JSON.stringify(value)],
    );
    await this.page.addInitScript(
      ([stored, id]) => {
        // The app's own frames and later loads find the store as the app has left it.
        if (window !== top || sessionStorage.getItem('opened') === id) return;
        sessionStorage.setItem('opened', id);
        localStorage.clear();
        for (const [key, text] of stored) localStorage.setItem(key, text);
      },
      [texts, String(Math.random())] as const,
    );
    await this.page.goto(path);
  }

  /** A text on the screen. Covered screens stay in the page, hidden. */
  text(text: string | RegExp) {
    return this.page.getByText(text, { exact: true }).filter({ visible: true });
  }

  async tap(text: string | RegExp) {
    await this.text(text).first().tap();
  }

  /** The phone's back key. */
  async back() {
    await this.page.goBack();
  }
}

/** The login record as the app keeps it. */
function storedLogin(name: AccountName) {
  const { id, session } = ACCOUNTS.find((account) => account.name === name)!;
  const { check_version, ...record } = loginRecord(users().get(id)!, session);
  return { ...record, time: Date.now(), is_check: check_version === 1 };
}
