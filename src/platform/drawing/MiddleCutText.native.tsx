import { Text } from 'react-native';

import type { MiddleCutTextProps } from './drawingTypes';

export const MiddleCutText = ({ children, style }: MiddleCutTextProps) => (
  <Text numberOfLines={1} ellipsizeMode="middle" style={style}>
    {children}
  </Text>
);
