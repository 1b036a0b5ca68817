import type { ViewStyle } from 'react-native';

/** Makes a view invisible and unreachable, but keeps its place, its size and its scroll positions. */
export const concealed = { visibility: 'hidden' } as ViewStyle;
