import type { ViewStyle } from 'react-native';

export const clipped: ViewStyle = { overflow: 'hidden' };
