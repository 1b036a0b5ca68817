// Scans one of the app's own links: its query says what it leads to.
import { anyRequest } from '@/utils/url';

import { QRScanner } from './QRScanner';

/** Where each query member leads; the first one that the link has decides. */
export type LinkTargets = Record<string, (value: string) => void>;

export const scanLink = (targets: LinkTargets) =>
  QRScanner.open((text) => {
    const query = anyRequest(text);
    const name = Object.keys(targets).find((each) => query[each]);
    if (name) targets[name]!(query[name]!);
    else GOD.fn.msg('未识别到正确的二维码，请重试', 'warning');
  });
