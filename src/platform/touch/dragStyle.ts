// For views that are dragged or held: the browser leaves their touches to the app and selects no text.
import type { ViewStyle } from 'react-native';

export const dragStyle = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

/** For those that are dragged one way only: the other way still scrolls the page. */
export const dragStyleAlong = (isVertical: boolean) =>
  ({ touchAction: isVertical ? 'pan-x' : 'pan-y', userSelect: 'none' }) as ViewStyle;
