// App updates. There is no new version unless a test plans one.
import { Answer, type GuestActions, type Pages, Reply } from '../server/protocol';

export const guestActions: GuestActions = {
  update_version: () => new Answer([], '当前已是最新版本', 6000),
};

export const pages: Pages = {
  '/packages/': () => new Reply('a package', 'application/vnd.android.package-archive'),
};
