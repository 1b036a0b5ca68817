// What the chat's messages, calls and payments are called. Other devices and the server read the same values.
import { SendStatus } from '@/components/voice/sendStatus';

export { SendStatus };

type ValueOf<Names> = Names[keyof Names];

export type Status = ValueOf<typeof SendStatus>;

/** Kinds of conversations, as the chat service counts them. */
export const ChatMessageChatType = { PeerChat: 0, GroupChat: 1, ChatRoom: 2 } as const;
export type ChatType = ValueOf<typeof ChatMessageChatType>;

/** The same kinds as the server and the routes name them. */
export const ChatRoomMode = { PeerChat: 'friends', GroupChat: 'group', RoomChat: 'room' } as const;

export const ChatMessageRoomMode = {
  friends: ChatMessageChatType.PeerChat,
  group: ChatMessageChatType.GroupChat,
  room: ChatMessageChatType.ChatRoom,
} as const;

/** An unknown mode, the empty one included, is a friend's. */
export const chatTypeOf = (mode: string): ChatType =>
  Object.hasOwn(ChatMessageRoomMode, mode)
    ? ChatMessageRoomMode[mode as keyof typeof ChatMessageRoomMode]
    : ChatMessageChatType.PeerChat;

/** Kinds of messages. Those that end with 2, and all below them, travel as the service's custom messages. */
export const ChatMessageType = {
  TXT: 'txt',
  IMAGE: 'img',
  VIDEO: 'video',
  VOICE: 'voice',
  FILE: 'file',
  CMD: 'cmd',
  CUSTOM: 'custom',
  IMAGE2: 'img2',
  VIDEO2: 'video2',
  VOICE2: 'voice2',
  LOCATION: 'loc2',
  EMOJI: 'emoji',
  TRANSFER: 'transfer',
  REDPACK: 'REDPACK',
  CALL_AUDIO: 'call_audio',
  CALL_VIDEO: 'call_video',
} as const;
export type MessageType = ValueOf<typeof ChatMessageType>;

/** Which window shows a call. */
export const RTCWindowType = { Hide: 0, Full: 1, Top: 2, Move: 3 } as const;
export type CallWindow = ValueOf<typeof RTCWindowType>;

export const RTCPortType = { Hide: 0, Audio: 1, Video: 2 } as const;
export type CallPort = ValueOf<typeof RTCPortType>;

/** The user's part in a call. */
export const ChatRTCMode = { Hide: 0, Initiator: 1, Recipient: 2 } as const;
export type CallMode = ValueOf<typeof ChatRTCMode>;

/** What a call signal says, and how a call has ended. */
export const AudioRemoteStatus = {
  Wait: 0,
  Resolve: 1,
  Reject: 2,
  Broken: 3,
  Cancel: 4,
  Busy: 5,
} as const;
export type CallStatus = ValueOf<typeof AudioRemoteStatus>;

/** Kinds of money messages. */
export const ChatRedPackGroup = { TRANSFER: 1, REDPACK: 2, GROUP_PACK: 3 } as const;

/** How a red packet is divided. */
export const ChatRedPackType = { EVENLY: 1, RANDOM: 2 } as const;

export const ChatRedPackGetStatus = { WAIT: 1, SUCCESS: 2, BACK: 3 } as const;
