import { longestSide } from './shrinkVideo';

test.each([
  [1920, 1080, 1280],
  [1080, 1920, 1280],
  [2400, 1080, 1600],
  [640, 480, 640],
  [1000, 1000, 720],
  [0, 0, 720],
])('the longer side of a video of %i × %i becomes %i', (width, height, longest) => {
  expect(longestSide({ width, height })).toBe(longest);
});
