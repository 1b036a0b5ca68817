import { ownSchemes } from '@/platform/web/linkRule';
import { links } from '@/platform/web/links';

/** Opens an address from the server outside this app: a web page, or any other app. */
export const openAddress = (address: string) =>
  links
    .open(address, ...ownSchemes(address))
    .catch(() => GOD.fn.msg('打开失败，请稍后重试', 'info'));
