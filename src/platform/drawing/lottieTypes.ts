import type { StyleProp, ViewStyle } from 'react-native';

export interface LottieViewProps {
  /** The animation as its JSON tells it. */
  source: object;
  loop?: boolean;
  speed?: number;
  /** Stands still, for a screen that is out of sight. */
  paused?: boolean;
  style?: StyleProp<ViewStyle>;
}
