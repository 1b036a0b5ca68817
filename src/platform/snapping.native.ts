import type { ViewStyle } from 'react-native';

export const snappingScroller: ViewStyle = {};
export const snappingRow: ViewStyle = {};
