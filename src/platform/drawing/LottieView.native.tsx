import KitLottieView from 'lottie-react-native';

import type { LottieViewProps } from './lottieTypes';

export const LottieView = ({ source, loop = true, speed = 1, style }: LottieViewProps) => (
  <KitLottieView
    source={source as React.ComponentProps<typeof KitLottieView>['source']}
    autoPlay
    loop={loop}
    speed={speed}
    style={style as React.ComponentProps<typeof KitLottieView>['style']}
  />
);
