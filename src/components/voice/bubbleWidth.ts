import { between } from '@/utils/between';

const LEAST = 60;
/** Space beside the bubble for the profile pictures. */
const MARGIN = 184;

/** Longer messages have wider bubbles. After ten seconds the width starts again at a smaller value and grows faster. */
export function bubbleWidth(seconds: number, windowWidth: number) {
  return between(widthFor(seconds), LEAST, windowWidth - MARGIN);
}

function widthFor(seconds: number) {
  if (seconds > 10) return 96 + Math.floor((seconds - 10) * 16);
  return seconds > 2 ? 48 + 8 * seconds : LEAST;
}
