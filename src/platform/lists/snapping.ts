// Makes a vertical scroller stop on whole rows. Phones need only the scroller's `snapToInterval`.
import type { TextStyle, ViewStyle } from 'react-native';

export const snappingScroller = {
  scrollSnapType: 'y mandatory',
  overscrollBehavior: 'contain',
} as ViewStyle;

export const snappingRow = { scrollSnapAlign: 'center' } as TextStyle;
