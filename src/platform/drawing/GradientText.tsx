// A text filled with a gradient from left to right.
import { type StyleProp, Text, type TextStyle } from 'react-native';

export interface GradientTextProps {
  colors: readonly [string, string, ...string[]];
  style?: StyleProp<TextStyle>;
  children: string;
}

export function GradientText({ colors, style, children }: GradientTextProps) {
  const fill: object = {
    alignSelf: 'flex-start',
    backgroundImage: `linear-gradient(90deg, ${colors.join()})`,
    backgroundClip: 'text',
    color: 'transparent',
  };
  return <Text style={[style, fill]}>{children}</Text>;
}
