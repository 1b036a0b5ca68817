import { StatusBar } from 'react-native';

import type { StatusBarStyle } from '../types';

export const statusBar = {
  setStyle: (style: StatusBarStyle, isAnimated = false) => StatusBar.setBarStyle(style, isAnimated),
};
