import { Dimensions, StatusBar, useWindowDimensions } from 'react-native';

import { isIos } from '../system/device';

const HEADER_BAR = 44;
/** Used until the safe area is measured. On iPhones with a notch the bar is higher. */
const IOS_STATUS_BAR = 20;

export function windowSize() {
  const { width, height } = Dimensions.get('window');
  return { width, height };
}

export const useWindowSize = useWindowDimensions;

export const getAppStatusHeight = () => (isIos ? IOS_STATUS_BAR : (StatusBar.currentHeight ?? 0));

export const getAppBarHeight = (withStatusBar = true) =>
  HEADER_BAR + (withStatusBar ? getAppStatusHeight() : 0);
