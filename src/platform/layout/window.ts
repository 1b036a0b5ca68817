// Sizes of the window and of the bars. In a wide browser window the app is a column in the middle, and the size of the
// window is that of the column.
import { useEffect, useReducer } from 'react';

const HEADER_BAR = 44;
const WIDEST = 480;

export const windowSize = () =>
  typeof innerWidth === 'number'
    ? { width: Math.min(innerWidth, WIDEST), height: innerHeight }
    : { width: 390, height: 844 };

export function useWindowSize() {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    addEventListener('resize', redraw);
    return () => removeEventListener('resize', redraw);
  }, []);
  return windowSize();
}

export const getAppStatusHeight = () => 0;

export const getAppBarHeight = (withStatusBar = true) =>
  HEADER_BAR + (withStatusBar ? getAppStatusHeight() : 0);
