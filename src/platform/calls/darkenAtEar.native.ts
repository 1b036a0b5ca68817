import { requireOptionalNativeModule } from 'expo';
import { AudioRoute, type IRtcEngineEventHandler } from 'react-native-agora';

import { forgive } from '../system/faults';

/** From `modules/phone`. */
interface CallScreen {
  darkenAtEar(isOn: boolean): Promise<void>;
}

const callScreen = requireOptionalNativeModule<CallScreen>('CallScreen');

let isCallAtEar = false;
let hasHeadphones = false;
let isOn = false;

function update() {
  const wasOn = isOn;
  isOn = isCallAtEar && !hasHeadphones;
  if (isOn !== wasOn) callScreen?.darkenAtEar(isOn).catch(forgive('screen'));
}

export function darkenAtEar(isWanted: boolean) {
  isCallAtEar = isWanted;
  update();
}

/** Receives the events of the call engine. */
export const soundRoute: IRtcEngineEventHandler = {
  onAudioRoutingChanged(route) {
    const { RouteDefault, RouteEarpiece, RouteSpeakerphone, RouteLoudspeaker } = AudioRoute;
    const own = [RouteDefault, RouteEarpiece, RouteSpeakerphone, RouteLoudspeaker];
    hasHeadphones = !own.includes(route);
    update();
  },
  /** The user may unplug the headphones between two calls, when the engine reports nothing. */
  onLeaveChannel() {
    hasHeadphones = false;
  },
};
