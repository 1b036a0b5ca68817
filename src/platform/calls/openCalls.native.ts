import { ChannelProfileType, createAgoraRtcEngine } from 'react-native-agora';

import type { CallEngine } from './callTypes';

/** The sandbox's calls run between browsers only: a phone says at once that it can't join. */
const IS_SANDBOX = /^wss?:/;

export async function openCalls(appId: string): Promise<CallEngine> {
  if (IS_SANDBOX.test(appId)) throw new Error('the sandbox has no calls for phones');
  const engine = createAgoraRtcEngine();
  engine.initialize({
    appId,
    channelProfile: ChannelProfileType.ChannelProfileLiveBroadcasting,
  });
  // Each channel begins with it. What else is wished holds for one channel only.
  engine.setDefaultAudioRouteToSpeakerphone(false);
  return engine;
}
