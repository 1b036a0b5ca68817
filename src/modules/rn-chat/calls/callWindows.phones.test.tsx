import '@/app/GOD';
import { soundRoute } from '@/platform/calls/darkenAtEar.native';

import { ChatRTCMode, RTCPortType } from '../constants';
import { callControl } from './CallControl';
import { CallPhase, type CallState, noCall } from './callState';
import './callWindows';

const mockDark = jest.fn();

jest.mock('expo', () => ({
  requireOptionalNativeModule: () => ({ darkenAtEar: async (isOn: boolean) => mockDark(isOn) }),
}));
jest.mock('expo-audio', () => ({ IOSOutputFormat: {}, AudioQuality: {} }));
jest.mock('expo-keep-awake', () => ({}));
jest.mock('react-native-agora', () => jest.requireActual('react-native-agora/src/AgoraMediaBase'));

const { Ringing, Connected } = CallPhase;
const [EARPIECE, BLUETOOTH] = [1, 5];

test('the screen is dark at the ear only during a voice call through the earpiece', () => {
  const isDarkIn = (part: Partial<CallState>) => {
    callControl.change(part);
    return Boolean(mockDark.mock.lastCall?.[0]);
  };
  const call = { ...noCall, portType: RTCPortType.Audio, openMode: ChatRTCMode.Recipient };
  expect(isDarkIn({ ...call, phase: Ringing })).toBe(false);
  expect(isDarkIn({ phase: Connected })).toBe(true);
  expect(isDarkIn({ loudEnable: true })).toBe(false);
  expect(isDarkIn({ loudEnable: false })).toBe(true);
  soundRoute.onAudioRoutingChanged?.(BLUETOOTH);
  expect(isDarkIn({})).toBe(false);
  soundRoute.onAudioRoutingChanged?.(EARPIECE);
  expect(isDarkIn({})).toBe(true);
  expect(isDarkIn(noCall)).toBe(false);
  expect(isDarkIn({ ...call, portType: RTCPortType.Video, phase: Connected })).toBe(false);
});
