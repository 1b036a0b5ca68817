// Scans a QR code with one of the app's links. A query parameter of the link decides what happens.
import { anyRequest } from '@/utils/url';

import { QRScanner } from './QRScanner';

/** A function for each query parameter. Only the first one that the link contains is called. */
export type LinkTargets = Record<string, (value: string) => void>;

export const scanLink = (targets: LinkTargets) =>
  QRScanner.open((text) => {
    const query = anyRequest(text);
    const name = Object.keys(targets).find((each) => query[each]);
    if (name) targets[name]!(query[name]!);
    else GOD.fn.msg('未识别到正确的二维码，请重试', 'warning');
  });
