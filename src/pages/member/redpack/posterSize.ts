// How large the invitation poster is drawn. The picture's address tells its own size and the height of its bottom band.
import { anyRequest } from '@/utils/url';

const KNOWN = { w: '918', h: '1344', b: '480' };
/** Of a picture that leaves out one of its sides. */
const PLAIN_SHAPE = 0.68;

export function posterSize(url: string, width: number) {
  const told = { ...KNOWN, ...anyRequest(url) };
  const sizeOf = (name: keyof typeof KNOWN) => {
    const size = Number(told[name]);
    return size > 0 && Number.isFinite(size) ? size : Number(KNOWN[name]);
  };
  const shape = told.w && told.h ? sizeOf('w') / sizeOf('h') : PLAIN_SHAPE;
  return {
    height: Math.trunc(width / shape),
    band: Math.trunc((sizeOf('b') * width) / sizeOf('w')),
  };
}
