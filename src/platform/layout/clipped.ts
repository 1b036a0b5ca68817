import type { ViewStyle } from 'react-native';

/** Cuts off what lies outside a view. A browser would scroll it into sight if it were only hidden. */
export const clipped = { overflow: 'clip' } as unknown as ViewStyle;
