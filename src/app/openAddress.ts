import { ownSchemes } from '@/platform/web/linkRule';
import { links } from '@/platform/web/links';

/** Opens what the server names outside the app: a page, or an app that only the server knows of. */
export const openAddress = (address: string) =>
  links
    .open(address, ...ownSchemes(address))
    .catch(() => GOD.fn.msg('打开失败，请稍后重试', 'info'));
