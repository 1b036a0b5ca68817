import { createHash } from 'node:crypto';

import { md5 } from './digest';

test('digests are right for all lengths around the size of a block', () => {
  for (let length = 0; length < 140; length++) {
    const text = '茶a'.repeat(length).slice(0, length);
    expect(md5(text)).toBe(createHash('md5').update(text).digest('hex'));
  }
});
