import type { StyleProp, ViewStyle } from 'react-native';

export interface LottieViewProps {
  /** The animation as its JSON tells it. */
  source: object;
  loop?: boolean;
  speed?: number;
  style?: StyleProp<ViewStyle>;
}
