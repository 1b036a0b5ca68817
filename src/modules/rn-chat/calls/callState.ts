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

export const CallConnection = { Wait: 0, Online: 1, Off: 2 } as const;

export interface CallState extends Partial<Pick<CallOpenRequest, 'message' | 'callback'>> {
  window: CallWindow;
  /** Offered, connected or ended. */
  connection: (typeof CallConnection)[keyof typeof CallConnection];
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
  /** Engine ids of the others in the channel, latest last. */
  remoteUsers: readonly number[];
  /** The own camera shows in the small picture, the partner in the large one. */
  localVideoIsMini: boolean;
}

export const noCall: CallState = {
  window: RTCWindowType.Hide,
  connection: CallConnection.Wait,
  openMode: ChatRTCMode.Hide,
  portType: RTCPortType.Hide,
  chatType: ChatMessageChatType.PeerChat,
  channelId: '',
  nickname: '',
  imgsrc: '',
  micEnable: true,
  loudEnable: false,
  cameraEnable: true,
  remoteUsers: [],
  localVideoIsMini: false,
};

export const isVideoCall = ({ portType }: CallState) => portType === RTCPortType.Video;

/** Offered to this phone, and not yet answered. */
export const isOffered = ({ openMode, connection }: CallState) =>
  openMode === ChatRTCMode.Recipient && connection === CallConnection.Wait;

/** Whom this phone talks to: signals go there, and only its own may end the call. */
export const partnerOf = ({ openMode, message }: CallState) =>
  (openMode === ChatRTCMode.Initiator ? message?.to : message?.from) ?? '';
