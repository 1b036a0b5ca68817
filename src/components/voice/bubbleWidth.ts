import { between } from '@/utils/between';

const LEAST = 60;
/** Left free beside the bubble for the portraits. */
const MARGIN = 184;

/** The longer the voice, the wider its bubble; beyond ten seconds it grows from a smaller width again. */
export function bubbleWidth(seconds: number, windowWidth: number) {
  return between(widthFor(seconds), LEAST, windowWidth - MARGIN);
}

function widthFor(seconds: number) {
  if (seconds > 10) return 96 + Math.floor((seconds - 10) * 16);
  return seconds > 2 ? 48 + 8 * seconds : LEAST;
}
