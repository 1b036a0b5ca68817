import { StatusBar } from 'react-native';

import { barInsets } from '../layout/safeArea';
import type { StatusBarStyle } from '../types';
import { isIos } from './device';

let wanted: StatusBarStyle = 'dark-content';

export const statusBar = {
  setStyle(style: StatusBarStyle, isAnimated = false) {
    wanted = style;
    // A foldable iPhone can have its status bar beside the app, on white, where white text could not be read.
    StatusBar.setBarStyle(isIos && !barInsets.top ? 'dark-content' : style, isAnimated);
  },

  /** Sets the style again, for a foldable iPhone that has moved its status bar. */
  refresh: () => statusBar.setStyle(wanted),
};
