import { adjustable } from '@/platform/touch/adjustable';
import { between } from '@/utils/between';

/** One step, as a share of the video. */
const STEP = 0.05;

/** Props with which screen readers and arrow keys move the progress. Every `share` is a part of the video, from 0 to 1. */
export const seekable = (share: number, seek: (share: number) => void) => ({
  'aria-label': '进度',
  ...adjustable({
    min: 0,
    max: 100,
    now: Math.round(between(share, 0, 1) * 100),
    onStep: (way) => seek(between(share + way * STEP, 0, 1)),
  }),
});
