// The size of the invitation poster, from the query of the picture's address.
import { anyRequest } from '@/utils/url';

const KNOWN = { w: '918', h: '1344', b: '480' };
/** Width ÷ height of a picture whose address contains an empty size. */
const PLAIN_SHAPE = 0.68;

export function posterSize(url: string, width: number) {
  const sizes = { ...KNOWN, ...anyRequest(url) };
  const sizeOf = (name: keyof typeof KNOWN) => {
    const size = Number(sizes[name]);
    return size > 0 && Number.isFinite(size) ? size : Number(KNOWN[name]);
  };
  const shape = sizes.w && sizes.h ? sizeOf('w') / sizeOf('h') : PLAIN_SHAPE;
  return {
    height: Math.trunc(width / shape),
    band: Math.trunc((sizeOf('b') * width) / sizeOf('w')),
  };
}
