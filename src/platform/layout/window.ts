// Measures of the window and of the platform's bars.
const HEADER_BAR = 44;

export const windowSize = () =>
  typeof innerWidth === 'number'
    ? { width: innerWidth, height: innerHeight }
    : { width: 390, height: 844 };

export const getAppStatusHeight = () => 0;

export const getAppBarHeight = (withStatusBar = true) =>
  HEADER_BAR + (withStatusBar ? getAppStatusHeight() : 0);
