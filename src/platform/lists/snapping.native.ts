import type { TextStyle, ViewStyle } from 'react-native';

export const snappingScroller: ViewStyle = {};
export const snappingRow: TextStyle = {};
