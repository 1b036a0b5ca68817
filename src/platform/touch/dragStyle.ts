// For views that are dragged or held: there the browser neither scrolls nor selects text.
import type { ViewStyle } from 'react-native';

export const dragStyle = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

/** For views that are dragged along one axis: a drag along the other axis still scrolls the page. */
export const dragStyleAlong = (isVertical: boolean) =>
  ({ touchAction: isVertical ? 'pan-x' : 'pan-y', userSelect: 'none' }) as ViewStyle;
