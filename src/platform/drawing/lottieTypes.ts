import type { StyleProp, ViewStyle } from 'react-native';

export interface LottieViewProps {
  /** The parsed JSON of the animation. */
  source: object;
  loop?: boolean;
  speed?: number;
  /** For screens that are not visible. */
  paused?: boolean;
  style?: StyleProp<ViewStyle>;
}
