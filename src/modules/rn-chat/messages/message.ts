// A message as the room lists it, and what it carries.
import { uniqueId } from '@/utils/id';
import type { Size } from '@/utils/picture';
import type { Told } from '@/utils/shape';

import type { ChatType, MessageType } from '../constants';

export interface PictureSource {
  uri: string;
}

/** A text, or the words of a notice. */
export interface TextBody {
  content: string;
}

/** A picture, a sticker, a video or a recording: a file of this phone, or one that the object store keeps. */
export interface MediaBody {
  /** Local path; missing on what others have sent. */
  file?: string;
  name?: string;
  remotePath?: string;
  width?: number;
  height?: number;
  /** What the bubble shows: the local file or its thumbnail, else the stored one. */
  source?: PictureSource;
}

export interface VideoBody extends MediaBody {
  /** Local path of the thumbnail. */
  thumb?: string;
  thumbnailRemotePath?: string;
  /** In seconds. */
  duration?: string | number;
}

export interface VoiceBody extends MediaBody {
  /** In seconds. */
  duration?: string | number;
  /** Where the recording lies on this phone, or will lie. */
  localPath?: string;
}

const place = { latitude: '', longitude: '', address: '', name: '', thumb: '' } as const;
/** Coordinates are BD-09; `name` is the district, `thumb` a picture of the map. */
export type LocationBody = Told<typeof place>;

const redPack = { number: '', content: '', group: 0 } as const;
/** A red packet: its key at the server, its greeting and its kind. */
export type RedPackBody = Told<typeof redPack>;

const transfer = { ...redPack, amount: '' } as const;
export type TransferBody = Told<typeof transfer>;

const callRecord = { duration: 0, from: '', status: 0 } as const;
/** A finished call as the caller's chat shows it; the duration is in seconds, 0 when nobody answered. */
export type CallRecord = Told<typeof callRecord> & { type: 'call_audio' | 'call_video' };

/** What a message carries, by its kind. */
export interface ChatItemBodies {
  txt: TextBody;
  img: MediaBody;
  img2: MediaBody;
  emoji: MediaBody;
  video: VideoBody;
  video2: VideoBody;
  voice: VoiceBody;
  voice2: VoiceBody;
  loc2: LocationBody;
  REDPACK: RedPackBody;
  transfer: TransferBody;
  call_audio: CallRecord;
  call_video: CallRecord;
  cmd: { action: string };
  /** A kind of other apps: its name and its parameters. */
  custom: { event: string; ext: Record<string, string> };
  file: MediaBody;
}

export type ChatItemBody = ChatItemBodies[MessageType];

interface ItemBase {
  /** The chat service's id; of a message that was made in this run, its own. */
  msgId: string;
  /** The id under which it was made, where the service still knows it. */
  localId?: string;
  /** "a": the user's own; "b": another member's; "c": a notice. */
  role: 'a' | 'b' | 'c';
  isSelf: boolean;
  /** In ms. */
  time: number;
  /** The friend's or the group's id. */
  room_id: string;
  roomType?: ChatType;
  /** Who has written it; missing on what is sent in this run. */
  from?: string;
  imageSize?: { box: Size; style: Size };
  /** Deleted or recalled: it keeps its place and draws nothing. */
  remove?: boolean;
}

export type ItemOf<Kind extends MessageType> = {
  [Each in Kind]: ItemBase & { type: Each; body: ChatItemBodies[Each] };
}[Kind];

export type ChatMessageItem = ItemOf<MessageType>;

/** Bodies that travel whole, as the parameters of custom messages: those are texts, and are read back by these shapes. */
export const wholeBodies = {
  REDPACK: redPack,
  transfer,
  loc2: place,
  call_audio: callRecord,
  call_video: callRecord,
} as const;

/** Two messages of one moment still differ. */
export const newMessageId = (conversation: string) => `${conversation}_${Date.now()}_${uniqueId()}`;

/** When this phone has made it, in ms; sent again, it bears a later time. */
export const madeAt = (messageId: string) => Number(messageId.split('_').at(-2));
