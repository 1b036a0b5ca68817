// A web page can't change the colours of the phone's status bar.
import type { StatusBarStyle } from '../types';

export const statusBar = {
  setStyle(_style: StatusBarStyle, _isAnimated = false) {},
  refresh() {},
};
