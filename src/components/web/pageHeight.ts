// How tall a page inside a screen says it is.
import { parseJson } from '@/utils/json';
import { read } from '@/utils/shape';

/** In px. No honest page is taller, and a phone could not hold it. */
const MOST = 50_000;

/** Runs in the page, which may still be growing at first. */
export const TELL_HEIGHT = `setTimeout(function () {
  var message = { type: 'setHeight', height: document.body.scrollHeight };
  window.ReactNativeWebView.postMessage(JSON.stringify(message));
}, 300)`;

/** Null for messages that tell no height. */
export function heightTold(message: string) {
  const { type, height } = read(parseJson(message), { type: '', height: 0 });
  return type === 'setHeight' && height > 0 ? Math.min(height, MOST) : null;
}
