import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface Props {
  radius?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Gives a picture rounded corners. */
export const ImageRadiusView = ({ radius = 0, style, children }: Props) => (
  <View style={[{ overflow: 'hidden', borderRadius: radius }, style]}>{children}</View>
);
