// Videos that earn a reward come from the phone's own module. It may be missing, and so may its functions.
import { NativeModules } from 'react-native';

import type { RewardedVideo } from './rewardedVideoTypes';

interface Module {
  fnInitAd?(userId: string, extra: string): void;
  fnLoadAd?(): Promise<unknown>;
}

const module = NativeModules.FnAd as Module | null | undefined;

export const rewardedVideo: RewardedVideo = {
  init: (userId) => module?.fnInitAd?.(userId, ''),
  // Its video covers the whole phone, whatever waits below.
  load: module?.fnLoadAd && (() => module.fnLoadAd!()),
};
