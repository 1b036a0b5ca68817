import type { ViewStyle } from 'react-native';

/** Hides the content outside a view. With `hidden` instead of `clip` a browser could still scroll to that content. */
export const clipped = { overflow: 'clip' } as unknown as ViewStyle;
