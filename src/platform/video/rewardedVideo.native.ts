// Rewarded videos on phones are shown by a native module. The module or its functions may be missing.
import { NativeModules } from 'react-native';

import type { RewardedVideo } from './rewardedVideoTypes';

interface Module {
  fnInitAd?(userId: string, extra: string): void;
  fnLoadAd?(): Promise<unknown>;
}

const module = NativeModules.FnAd as Module | null | undefined;

export const rewardedVideo: RewardedVideo = {
  init: (userId) => module?.fnInitAd?.(userId, ''),
  // `onShown` is not needed: the video covers the whole screen, even the loading layer.
  load: module?.fnLoadAd && (() => module.fnLoadAd!()),
};
