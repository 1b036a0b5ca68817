// Constants for messages, calls and payments. The server and other phones use the same values.
import { SendStatus } from '@/components/voice/sendStatus';

export { SendStatus };

type ValueOf<Names> = Names[keyof Names];

export type Status = ValueOf<typeof SendStatus>;

/** Kinds of conversations, with the numbers of the chat service. */
export const ChatMessageChatType = { PeerChat: 0, GroupChat: 1, ChatRoom: 2 } as const;
export type ChatType = ValueOf<typeof ChatMessageChatType>;

/** The names of the same kinds in the server's answers and in the routes. */
export const ChatRoomMode = { PeerChat: 'friends', GroupChat: 'group', RoomChat: 'room' } as const;

export const ChatMessageRoomMode = {
  friends: ChatMessageChatType.PeerChat,
  group: ChatMessageChatType.GroupChat,
  room: ChatMessageChatType.ChatRoom,
} as const;

/** An unknown or empty mode counts as a chat with a friend. */
export const chatTypeOf = (mode: string): ChatType =>
  Object.hasOwn(ChatMessageRoomMode, mode)
    ? ChatMessageRoomMode[mode as keyof typeof ChatMessageRoomMode]
    : ChatMessageChatType.PeerChat;

/** Kinds of messages. From IMAGE2 on, they are sent as custom messages of the chat service. */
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

/** The windows that can show a call. */
export const RTCWindowType = { Hide: 0, Full: 1, Top: 2, Move: 3 } as const;
export type CallWindow = ValueOf<typeof RTCWindowType>;

export const RTCPortType = { Hide: 0, Audio: 1, Video: 2 } as const;
export type CallPort = ValueOf<typeof RTCPortType>;

/** The user's part in a call. */
export const ChatRTCMode = { Hide: 0, Initiator: 1, Recipient: 2 } as const;
export type CallMode = ValueOf<typeof ChatRTCMode>;

/** The state of a call in its signals, and in the record of an ended call. */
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
