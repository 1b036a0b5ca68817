import type { ViewStyle } from 'react-native';

/** A view that keeps its place, its size and its scroll positions, but is neither seen, pressed nor focused. */
export const concealed = { visibility: 'hidden' } as ViewStyle;
