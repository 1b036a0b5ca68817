import type { ViewStyle } from 'react-native';

export const concealed: ViewStyle = { opacity: 0, pointerEvents: 'none' };
