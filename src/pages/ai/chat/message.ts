// The messages of an AI conversation: as the server keeps them, and as they are made here.
import type { ServerFlag } from '@/app/records';
import { FSUtils } from '@/components/media/FSUtils';
import { isIos } from '@/platform/system/device';
import { md5 } from '@/platform/digests/digest';
import { tradeNo, uniqueId } from '@/utils/id';
import { anyParams } from '@/utils/path';
import { anyRequest } from '@/utils/url';

/** "a": the user's question; "b": the assistant's answer; "c": a notice. */
export type AiRole = 'a' | 'b' | 'c';

export const TXT = 'txt';
export const VOICE = 'voice';

/** A sound that the server keeps. */
export interface AudioBody {
  file: string;
  name: string;
  /** In seconds, as the address tells it. */
  duration?: string;
  localPath: string;
  remotePath: string;
}

export interface Recording {
  /** Local path, which is the name as well. */
  file: string;
  name: string;
  /** In seconds. */
  duration: number;
  /** The assistant; "" for the user's current one. */
  number: string;
}

/** What a message carries beside its text: a typed question, a recording, or a sound of the server. */
export interface MessageBody extends Partial<Omit<AudioBody, 'duration'>> {
  duration?: string | number;
  content?: string;
  type?: string;
  number?: string;
}

export interface AiMessage {
  /** The server's key; only rows of the history have one. */
  id?: string | number;
  msgId?: string;
  role?: AiRole;
  content?: string;
  time?: string;
  type?: string;
  body?: MessageBody;
  music_url?: string;
  human_ico?: string;
  human_name?: string;
  /** 0 not rated, 1 liked, 2 disliked. */
  ai_best?: ServerFlag;
  isSelf?: boolean;
  /** The answer is still to come. */
  loading?: boolean;
  /** Who was asked, on answers of this visit; "" for the user's current assistant. */
  assistant?: string;
  /** The question that a spoken answer belongs to. */
  value?: Recording;
  room_id?: string;
  /** Deleted: the row is not drawn. */
  remove?: boolean;
}

export type LocalMessage = AiMessage & { msgId: string };

export const keyOf = ({ id, msgId }: AiMessage) => String(id || msgId || '');

/** Conversations without an assistant's number get one of their own for each message. */
export const conversationOf = (assistant: string) => assistant || tradeNo();

const newMessageId = (conversation: string) => `${conversation}_${Date.now()}_${uniqueId()}`;

export function audioBody(address: string): AudioBody {
  const extension = isIos && address.includes('.mp4') ? 'mp4' : 'mp3';
  return {
    file: '',
    name: '',
    duration: anyRequest(address).d,
    localPath: FSUtils.getCacheDir(`${md5(address)}.${extension}`),
    remotePath: address,
  };
}

export const readHistory = (rows: unknown, conversation: string): AiMessage[] =>
  Array.isArray(rows) ? rows.map((row: AiMessage) => readHistoryRow(row, conversation)) : [];

/** What the server says of a row's body is dropped. */
function readHistoryRow(row: AiMessage, conversation: string): AiMessage {
  const type = row.type || anyParams(row, 'body.type', '') || TXT;
  const body = type === VOICE ? audioBody(row.music_url ?? '') : {};
  return { ...row, isSelf: row.role === 'a', type, body, room_id: conversation };
}

/** Who speaks, as the last history answer told it. */
export interface Speakers {
  user_headimg: string;
  user_name: string;
  system_headimg: string;
  system_name: string;
}

export interface Exchange {
  question: LocalMessage;
  /** A placeholder until the answer has come. */
  answer: LocalMessage;
}

export function typedExchange(text: string, assistant: string, speakers: Speakers): Exchange {
  const question = { type: TXT, body: { content: text } };
  const answer = { type: TXT, body: { content: text, type: TXT, number: assistant } };
  return exchange(
    { ...question, content: text },
    { ...answer, assistant },
    conversationOf(assistant),
    speakers,
  );
}

export function spokenExchange(
  file: string,
  duration: number,
  assistant: string,
  speakers: Speakers,
): Exchange {
  const recording = { file, name: file, duration, number: assistant };
  const room_id = conversationOf(assistant);
  return exchange(
    { type: VOICE, body: recording, room_id },
    { type: VOICE, body: {}, value: recording, assistant, room_id },
    room_id,
    speakers,
  );
}

const exchange = (
  question: AiMessage,
  answer: AiMessage,
  conversation: string,
  speakers: Speakers,
): Exchange => ({
  question: {
    msgId: newMessageId(conversation),
    role: 'a',
    isSelf: true,
    time: '',
    human_ico: speakers.user_headimg,
    human_name: speakers.user_name,
    ...question,
  },
  answer: {
    msgId: newMessageId(conversation),
    role: 'b',
    loading: true,
    content: '',
    time: '',
    human_ico: speakers.system_headimg,
    human_name: speakers.system_name,
    ...answer,
  },
});
