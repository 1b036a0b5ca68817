// The one call of this phone: offers it until it is answered, follows the engine and the partner's signals, counts its
// time, and hands the caller the record at its end. The windows show its state and call its operations.
import { ownedByUser } from '@/app/session/ownership';
import { RNPermissions } from '@/components/media/RNPermissions';
import { keyboard } from '@/platform/keyboard/keyboard';
import { createListeners } from '@/platform/listeners';
import { isCallHeard, takeSound } from '@/platform/sound/soundOwner';

import {
  AudioRemoteStatus,
  type CallStatus,
  ChatMessageChatType,
  ChatRoomMode,
  ChatRTCMode,
  RTCWindowType,
} from '../constants';
import type { CallSignal } from './callSignal';
import { IMService } from '../service/IMService';
import { type CallOpenRequest, RTCService } from '../service/RTCService';
import {
  CallPhase,
  type CallState,
  isConnected,
  isUnderWay,
  isVideoCall,
  noCall,
  partnerOf,
} from './callState';

const { Hide, Full, Top } = RTCWindowType;
const { Ringing, Accepting, Connected, Over } = CallPhase;
const { Initiator, Recipient } = ChatRTCMode;

/** An offer is repeated, since the partner's phone may come back on line meanwhile. */
const OFFER_PAUSE = 5000;
const MOST_OFFERS = 12;
const MOST_MISSED = 2;
const SECOND = 1000;

/** Each system is asked in its own way. */
export const hasMicrophonePermission = async () =>
  (await RNPermissions.hasAudio()) && RNPermissions.hasMicrophone();

const say = (text: string, type: 'info' | 'error' = 'info') =>
  GOD.fn.msg(text, type, 'center', true);

class Control {
  state = noCall;
  readonly changes = createListeners<[]>();
  readonly ticks = createListeners<[]>();
  private offersLeft = 0;
  private offerTimer?: ReturnType<typeof setInterval>;
  private clock?: ReturnType<typeof setInterval>;
  /** 0 until then. */
  private connectedAt = 0;

  /** Of the connected call, in seconds. Timers rest while another app is in front. */
  get time() {
    return this.connectedAt && Math.floor((Date.now() - this.connectedAt) / SECOND);
  }

  private get audio() {
    return RTCService.audioRTC;
  }

  constructor() {
    RTCService.emitter.on('openView', (request) => this.open(request));
    RTCService.emitter.on('closeView', (signal) => this.close(signal));
    const { emitter } = this.audio;
    emitter.on('onJoinChannelSuccess', () => this.takeOwnJoin());
    emitter.on('onUserJoined', (_connection, uid) => this.takePartner(uid));
    emitter.on('onUserOffline', (_connection, uid) => this.losePartner(uid));
    emitter.on('onError', () => this.takeFault());
  }

  change(part: Partial<CallState>) {
    this.state = { ...this.state, ...part };
    this.changes.emit();
  }

  get isOpen() {
    return isUnderWay(this.state);
  }

  private open({ window, openMode, ...request }: CallOpenRequest) {
    const { state } = this;
    if (this.isOpen) {
      if (openMode === Recipient) this.takeOffer(request);
      return;
    }
    // The banner of a declined call gives way to the user's own.
    if (openMode === Recipient && state.window !== Hide) return;
    // A channel that the caller has joined has silenced the others already.
    if (!isCallHeard()) takeSound(RTCService.stopRinging);
    RTCService.startRinging();
    keyboard.dismiss();
    this.change({ ...noCall, ...request, window, openMode, phase: Ringing });
    this.offer();
  }

  /** An offer that comes during a call: the same one again, or one of whom this phone is calling itself. */
  private takeOffer({ message, channelId }: Pick<CallOpenRequest, 'message' | 'channelId'>) {
    const { state } = this;
    if (message.from !== partnerOf(state)) return;
    if (state.openMode === Recipient) {
      if (channelId === state.channelId) this.offersLeft = MOST_MISSED;
    } else if (GOD.userinfo.username > message.from) this.giveWay(message, channelId);
  }

  /** Two who call each other have one call, and one of them is its caller. */
  private giveWay(message: CallSignal, channelId: string) {
    const isHere = channelId === this.state.channelId;
    this.change({ openMode: Recipient, message, callback: undefined });
    if (isConnected(this.state)) return;
    this.offer();
    if (isHere) {
      this.change({ phase: Accepting });
      return;
    }
    void this.audio.leaveChannel();
    this.change({ channelId, remoteUsers: [] });
    void this.accept();
  }

  /** The called phone rings as long as offers come: another phone may have answered, or the caller's is off. */
  private offer() {
    const isCaller = this.state.openMode === Initiator;
    if (isCaller) this.send(AudioRemoteStatus.Wait);
    clearInterval(this.offerTimer);
    this.offersLeft = isCaller ? MOST_OFFERS : MOST_MISSED;
    this.offerTimer = setInterval(() => {
      if (isCaller) this.send(AudioRemoteStatus.Wait);
      if (this.offersLeft-- > 0) return;
      if (isCaller || this.state.phase === Accepting) say('对方忙或不在线');
      if (isCaller) this.end(AudioRemoteStatus.Busy);
      else this.end(AudioRemoteStatus.Cancel, true);
    }, OFFER_PAUSE);
  }

  private send(status: CallStatus) {
    const { message, chatType, channelId } = this.state;
    const signal: CallSignal = {
      ...message!,
      from: GOD.userinfo.username,
      channelId,
      status,
      chatType,
    };
    void IMService.sendSignal(partnerOf(this.state), chatType, signal);
  }

  /** Only the partner ends this call, and only by its channel: the end of an earlier one may come late. */
  private close({ from, channelId, status }: CallSignal) {
    const { state } = this;
    if (!this.isOpen || from !== partnerOf(state) || channelId !== state.channelId) return;
    // Another phone of the called party has rung until now, or was told to stop.
    const isOfAnother = isConnected(state) && state.openMode === Initiator;
    if (isOfAnother && status !== AudioRemoteStatus.Broken) return;
    this.end(status, true);
  }

  async accept() {
    const { message, channelId, phase } = this.state;
    if (phase !== Ringing) return;
    RTCService.stopRinging();
    this.change({ phase: Accepting, window: Full });
    /** The call may end while the user or the server is asked. */
    const isOver = () => this.state.message !== message || this.state.phase !== Accepting;
    const isHeard = await hasMicrophonePermission();
    if (isVideoCall(this.state)) await RNPermissions.hasCamera();
    if (isOver()) return;
    if (!isHeard) GOD.fn.msg('请授权使用麦克风');
    RTCService.localAudioInit();
    const { code } = await this.audio.joinChannel({ userId: GOD.userinfo.username, channelId });
    if (isOver()) {
      if (code >= 0) void this.audio.leaveChannel();
      return;
    }
    this.openRoom();
    if (code >= 0) return;
    this.change({ phase: Ringing });
    void this.audio.leaveChannel();
    say('语音通话加载失败', 'error');
  }

  /** Where caller and called party write to each other. */
  openRoom() {
    const { message, chatType } = this.state;
    const isGroup = chatType === ChatMessageChatType.GroupChat;
    GOD.navigationRef?.navigate('ChatRoom', {
      room_id: message?.from ?? '',
      room_mode: isGroup ? ChatRoomMode.GroupChat : ChatRoomMode.PeerChat,
      room_name: message?.name ?? '',
    });
  }

  private takeOwnJoin() {
    if (this.leaveUnseen()) return;
    // What was wished before held for no channel yet.
    this.followLoudspeaker();
    if (!isVideoCall(this.state)) return;
    this.audio.enableVideo();
    this.followCamera();
    this.change({ hasPictures: true });
  }

  /** A channel that nobody sees must not hear anybody. */
  private leaveUnseen() {
    if (this.isOpen) return false;
    void this.audio.leaveChannel();
    return true;
  }

  private takePartner(uid: number) {
    if (this.leaveUnseen()) return;
    clearInterval(this.offerTimer);
    const others = this.state.remoteUsers.filter((known) => known !== uid);
    this.change({ remoteUsers: [...others, uid] });
    if (!isConnected(this.state)) this.connect();
    this.audio.enableLocalAudio();
    this.followLoudspeaker();
    if (this.state.micEnable) this.audio.unmuteLocalAudioStream();
  }

  private losePartner(uid: number) {
    if (this.state.remoteUsers.includes(uid)) this.end(AudioRemoteStatus.Broken);
  }

  private takeFault() {
    if (!this.isOpen) return;
    this.end(AudioRemoteStatus.Reject);
    say('语音通话加载失败', 'error');
  }

  private connect() {
    RTCService.stopRinging();
    // Who was about to call the caller is in the channel before he has seen the offer.
    const isOnBanner = this.state.window === Top;
    this.change({
      phase: Connected,
      ...(isOnBanner && { window: Full }),
      ...(isVideoCall(this.state) && { loudEnable: true, localVideoIsMini: true }),
    });
    this.connectedAt = Date.now();
    this.clock = setInterval(() => this.ticks.emit(), SECOND);
  }

  hangUp = () => {
    const isCaller = this.state.openMode === Initiator;
    this.end(isCaller ? AudioRemoteStatus.Cancel : AudioRemoteStatus.Reject);
  };

  /** `reason` tells why there was no call; one that was connected has broken off, whatever has ended it. */
  private end(reason: CallStatus, isByPartner = false) {
    const { state, time } = this;
    if (!this.isOpen) return;
    const { message, callback } = state;
    const status = isConnected(state) ? AudioRemoteStatus.Broken : reason;
    // Before that the engine would cut the tone off.
    void this.leave().then(() => {
      if (status === AudioRemoteStatus.Busy) RTCService.playBusySound();
      else RTCService.playStopSound();
    });
    // A caller who has ended may be calling again: an answer would end that call.
    if (!isByPartner || state.openMode === Initiator) this.send(status);
    // The caller's chat alone keeps a record.
    callback?.({
      type: isVideoCall(state) ? 'call_video' : 'call_audio',
      duration: isConnected(state) ? Math.max(1, time) : 0,
      from: message?.from ?? '',
      status,
    });
    this.change(noCall);
  }

  /** On the banner: it stays for a moment and says so. */
  decline() {
    if (!this.isOpen) return;
    void this.leave();
    this.send(AudioRemoteStatus.Reject);
    this.change({ phase: Over });
  }

  private leave() {
    const { audio } = this;
    RTCService.stopRinging();
    clearInterval(this.offerTimer);
    clearInterval(this.clock);
    this.connectedAt = 0;
    const hasLeft = audio.leaveChannel();
    audio.disableLocalAudio();
    if (isVideoCall(this.state)) {
      audio.stopPreview();
      audio.disableVideo();
      audio.disableLocalVideo();
    }
    return hasLeft;
  }

  switchMicrophone = () => {
    const micEnable = !this.state.micEnable;
    if (micEnable) this.audio.unmuteLocalAudioStream();
    else this.audio.muteLocalAudioStream();
    this.change({ micEnable });
  };

  switchLoudspeaker = () => {
    this.change({ loudEnable: !this.state.loudEnable });
    this.followLoudspeaker();
  };

  private followLoudspeaker() {
    if (this.state.loudEnable) this.audio.enableSpeakerphone();
    else this.audio.disableSpeakerphone();
  }

  switchCamera = () => {
    this.change({ cameraEnable: !this.state.cameraEnable });
    this.followCamera();
  };

  private followCamera() {
    if (this.state.cameraEnable) {
      this.audio.enableLocalVideo();
      this.audio.startPreview();
    } else {
      this.audio.disableLocalVideo();
      this.audio.stopPreview();
    }
  }

  /** The login ends: the chat service takes no signal any more, and the partner sees the channel empty. */
  reset() {
    if (this.isOpen) void this.leave();
    this.change(noCall);
  }
}

export const callControl = ownedByUser(new Control());
