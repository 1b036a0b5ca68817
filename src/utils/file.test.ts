import { getFileMime } from './file';

test.each([
  ['a/b.JPG?s=1-2', '', 'jpg', 'image/jpeg'],
  ['a.b/c.tar.m4a#1', 'png', 'm4a', 'audio/mp4'],
  ['blob:http://h/1f', 'image/png', 'png', 'image/png'],
  ['content://media/17', 'image/jpg', 'jpg', 'image/jpg'],
  ['x/y', 'audio/webm;codecs=opus', 'weba', 'audio/webm'],
  ['x/y', 'm4a', 'm4a', 'audio/mp4'],
  ['x.y/z', '.M4A', 'm4a', 'audio/mp4'],
  ['x/y.constructor', '', 'constructor', ''],
  ['x/y', 'application/x-own', '', 'application/x-own'],
  [undefined, undefined, '', ''],
])('the type of %s with the fallback %s', (path, fallback, extension, mime) => {
  expect(getFileMime(path, fallback)).toEqual([extension, mime]);
});
