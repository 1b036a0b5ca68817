import type { Installer } from './installerTypes';
import { links } from './links';

export const installer: Installer = {
  /** The system's download manager saves the package, shows how far it is, and offers to install it. */
  async download(url) {
    await links.open(url);
    return '';
  },
  async install() {},
};
