// Joins and leaves the channels of calls, turns the engine's switches, and tells what the engine reports. While the
// engine is in a channel, the phone's sound is its own.
import { createEmitter } from '@/app/emitter';
import { getRTCAgoraToken, type RTCTokenData } from '@/app/server/credentials';
import {
  BROADCASTER,
  type CallConnection,
  type CallEngine,
  type CallHandler,
  DEVICE_FAULTS,
} from '@/platform/calls/callTypes';
import { takeSoundForCall } from '@/platform/sound/soundOwner';

interface EngineEvents {
  onError: [code: number, message: string];
  onJoinChannelSuccess: [connection: CallConnection, elapsed: number];
  onLeaveChannel: [connection: CallConnection, stats: { duration?: number }];
  onUserJoined: [connection: CallConnection, uid: number, elapsed: number];
  onUserOffline: [connection: CallConnection, uid: number, reason: number];
}

export interface JoinResult {
  /** 0 or more: the engine has taken the order; `onJoinChannelSuccess` follows. */
  code: number;
  result: RTCTokenData;
}

/** The engine was not asked. */
const NOT_ASKED = -9999;
const STILL_IN_A_CHANNEL = -17;
const MOST_TRIES = 3;
/** An engine that was not yet in the channel may not say that it has left. */
const LONGEST_LEAVING = 1000;

const tellOfCall = () => GOD.fn.msg('通话中，暂时不能播放或录音', 'info', 'center', true);

export class RTCAudioChannelManger implements CallHandler {
  readonly emitter = createEmitter<EngineEvents>();
  private engine: CallEngine | null = null;
  private joins = 0;
  /** Of the channel in which the engine is. */
  private letSoundGo: (() => void) | null = null;

  setRtcEngine(engine: CallEngine) {
    if (this.engine) return;
    this.engine = engine;
    engine.registerEventHandler(this);
  }

  /** Without its microphone or camera the engine goes on. */
  onError = (...values: EngineEvents['onError']) => {
    if (!DEVICE_FAULTS.includes(values[0])) this.emitter.emit('onError', ...values);
  };
  onJoinChannelSuccess = (...values: EngineEvents['onJoinChannelSuccess']) =>
    this.emitter.emit('onJoinChannelSuccess', ...values);
  onLeaveChannel = (...values: EngineEvents['onLeaveChannel']) =>
    this.emitter.emit('onLeaveChannel', ...values);
  onUserJoined = (...values: EngineEvents['onUserJoined']) =>
    this.emitter.emit('onUserJoined', ...values);
  onUserOffline = (...values: EngineEvents['onUserOffline']) =>
    this.emitter.emit('onUserOffline', ...values);

  /** An engine that is still in another channel leaves it first. Of two joins under way the later one counts. */
  async joinChannel(wanted: Pick<RTCTokenData, 'channelId' | 'userId'>): Promise<JoinResult> {
    const join = ++this.joins;
    for (let left = MOST_TRIES; ; left--) {
      const result = await getRTCAgoraToken(wanted);
      const { channelId, token, userId } = result;
      const isKnown = channelId !== '' && token !== '' && Number(userId) > 0;
      if (!this.engine || !isKnown || join !== this.joins) return { code: NOT_ASKED, result };
      // What is heard falls silent before the engine opens the microphone, and not while the server is asked: whoever
      // signs out meanwhile never comes back here to let the sound go.
      const letSoundGo = takeSoundForCall(tellOfCall);
      const options = { clientRoleType: BROADCASTER };
      const code = this.engine.joinChannel(token, channelId, Number(userId), options);
      if (code >= 0) this.letSoundGo = letSoundGo;
      else letSoundGo();
      if (code !== STILL_IN_A_CHANNEL || left <= 1) return { code, result };
      await this.leave();
    }
  }

  private leave() {
    const hasLeft = new Promise<void>((resolve) => {
      const stop = this.emitter.on('onLeaveChannel', () => end());
      const timer = setTimeout(() => end(), LONGEST_LEAVING);
      const end = () => {
        stop();
        clearTimeout(timer);
        resolve();
      };
    });
    this.engine?.leaveChannel();
    return hasLeft;
  }

  /** Resolves when the phone's sound is free again. */
  async leaveChannel() {
    const { letSoundGo } = this;
    this.letSoundGo = null;
    const hasLeft = this.leave();
    if (!letSoundGo) return;
    await hasLeft;
    letSoundGo();
  }

  enableVideo = () => this.engine?.enableVideo();
  disableVideo = () => this.engine?.disableVideo();
  startPreview = () => this.engine?.startPreview();
  stopPreview = () => this.engine?.stopPreview();
  switchCamera = () => this.engine?.switchCamera();
  enableLocalVideo() {
    this.engine?.enableLocalVideo(true);
    // Turned off, the camera was taken out of the channel as well.
    this.engine?.updateChannelMediaOptions({ publishCameraTrack: true });
  }
  disableLocalVideo = () => this.engine?.enableLocalVideo(false);
  enableLocalAudio = () => this.engine?.enableLocalAudio(true);
  disableLocalAudio = () => this.engine?.enableLocalAudio(false);
  muteLocalAudioStream = () => this.engine?.muteLocalAudioStream(true);
  unmuteLocalAudioStream = () => this.engine?.muteLocalAudioStream(false);
  enableSpeakerphone = () => this.engine?.setEnableSpeakerphone(true);
  disableSpeakerphone = () => this.engine?.setEnableSpeakerphone(false);
}
