// A call as the windows show it.
import {
  type CallMode,
  type CallPort,
  type CallWindow,
  ChatMessageChatType,
  ChatRTCMode,
  RTCPortType,
  RTCWindowType,
} from '../constants';
import type { CallOpenRequest } from '../service/RTCService';

/** How far the call has got. Whether there is one, and what can be done with it, is told by this alone. */
export const CallPhase = { None: 0, Ringing: 1, Accepting: 2, Connected: 3, Over: 4 } as const;

export interface CallState extends Partial<Pick<CallOpenRequest, 'message' | 'callback'>> {
  window: CallWindow;
  phase: (typeof CallPhase)[keyof typeof CallPhase];
  openMode: CallMode;
  portType: CallPort;
  chatType: CallOpenRequest['chatType'];
  channelId: string;
  /** The partner. */
  nickname: string;
  imgsrc: string;
  micEnable: boolean;
  loudEnable: boolean;
  cameraEnable: boolean;
  /** The engine has begun to video: a phone shows no picture in a view that was there before. */
  hasPictures: boolean;
  /** Engine ids of the others in the channel, latest last. */
  remoteUsers: readonly number[];
  /** The own camera shows in the small picture, the partner in the large one. */
  localVideoIsMini: boolean;
}

export const noCall: CallState = {
  window: RTCWindowType.Hide,
  phase: CallPhase.None,
  openMode: ChatRTCMode.Hide,
  portType: RTCPortType.Hide,
  chatType: ChatMessageChatType.PeerChat,
  channelId: '',
  nickname: '',
  imgsrc: '',
  micEnable: true,
  loudEnable: false,
  cameraEnable: true,
  hasPictures: false,
  remoteUsers: [],
  localVideoIsMini: false,
};

export const isVideoCall = ({ portType }: CallState) => portType === RTCPortType.Video;

export const isUnderWay = ({ phase }: CallState) =>
  phase !== CallPhase.None && phase !== CallPhase.Over;

export const isConnected = ({ phase }: CallState) => phase === CallPhase.Connected;

/** Offered to this phone, and not yet answered. */
export const isOffered = ({ openMode, phase }: CallState) =>
  openMode === ChatRTCMode.Recipient && phase === CallPhase.Ringing;

/** Whom this phone talks to: signals go there, and only its own may end the call. */
export const partnerOf = ({ openMode, message }: CallState) =>
  (openMode === ChatRTCMode.Initiator ? message?.to : message?.from) ?? '';
