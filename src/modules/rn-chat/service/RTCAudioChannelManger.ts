// Joins and leaves call channels, switches microphone, camera and loudspeaker, and passes on the engine's events. While
// the engine is in a channel, the app cannot play or record anything else.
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
  /** 0 or more: the engine is joining, and `onJoinChannelSuccess` follows. Less than 0: an error. */
  code: number;
  result: RTCTokenData;
}

/** Our own code: the engine was not called. */
const NOT_ASKED = -9999;
const STILL_IN_A_CHANNEL = -17;
const MOST_TRIES = 3;
/** In ms. If the engine has not yet joined the channel, it may never report that it has left. */
const LONGEST_LEAVING = 1000;

const showInCall = () => GOD.fn.msg('通话中，暂时不能播放或录音', 'info', 'center', true);

export class RTCAudioChannelManger implements CallHandler {
  readonly emitter = createEmitter<EngineEvents>();
  private engine: CallEngine | null = null;
  private joins = 0;
  /** Lets the app play and record again. Null outside a channel. */
  private releaseSound: (() => void) | null = null;

  setRtcEngine(engine: CallEngine) {
    if (this.engine) return;
    this.engine = engine;
    engine.registerEventHandler(this);
  }

  /** A call goes on without microphone or camera. */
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

  /** Leaves another channel first, if the engine is still in one. Of several joins at once, only the last succeeds. */
  async joinChannel(wanted: Pick<RTCTokenData, 'channelId' | 'userId'>): Promise<JoinResult> {
    const join = ++this.joins;
    for (let left = MOST_TRIES; ; left--) {
      const result = await getRTCAgoraToken(wanted);
      const { channelId, token, userId } = result;
      const isKnown = channelId !== '' && token !== '' && Number(userId) > 0;
      if (!this.engine || !isKnown || join !== this.joins) return { code: NOT_ASKED, result };
      // Reserve the sound only after the request: the request never returns after a sign-out, and the sound would stay
      // reserved.
      const releaseSound = takeSoundForCall(showInCall);
      const options = { clientRoleType: BROADCASTER };
      const code = this.engine.joinChannel(token, channelId, Number(userId), options);
      if (code >= 0) this.releaseSound = releaseSound;
      else releaseSound();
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

  /** Resolves when the app can play and record again. */
  async leaveChannel() {
    const { releaseSound } = this;
    this.releaseSound = null;
    const hasLeft = this.leave();
    if (!releaseSound) return;
    await hasLeft;
    releaseSound();
  }

  enableVideo = () => this.engine?.enableVideo();
  disableVideo = () => this.engine?.disableVideo();
  startPreview = () => this.engine?.startPreview();
  stopPreview = () => this.engine?.stopPreview();
  switchCamera = () => this.engine?.switchCamera();
  enableLocalVideo() {
    this.engine?.enableLocalVideo(true);
    // Turning the camera off has removed its picture from the channel: send the picture again.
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
