// The messages of an AI conversation: as the server keeps them, and as they are made here.
import { FSUtils } from '@/components/media/FSUtils';
import { md5 } from '@/platform/digests/digest';
import { isIos } from '@/platform/system/device';
import { tradeNo, uniqueId } from '@/utils/id';
import { read, type Told } from '@/utils/shape';
import { anyRequest } from '@/utils/url';

export const TXT = 'txt';
export const VOICE = 'voice';

const aiMessage = {
  /** The server's key; only rows of the history have one. */
  id: '',
  msgId: '',
  /** "a": the user's question; "b": the assistant's answer; "c": a notice. */
  role: '',
  type: '',
  content: '',
  time: '',
  human_ico: '',
  human_name: '',
  /** 0 not rated, 1 liked, 2 disliked. */
  ai_best: '',
} as const;

/** A row of a history answer, which has them newest first. */
export const historyRow = { ...aiMessage, music_url: '', body: { type: '' } } as const;

/** A sound that the server keeps. */
interface AudioBody {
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

export interface AiMessage extends Told<typeof aiMessage> {
  body: MessageBody;
}

/** Stands for an answer until it has come. */
export interface AnswerPlaceholder extends AiMessage {
  loading: true;
  /** The question that a spoken answer belongs to. */
  value?: Recording;
}

export const keyOf = ({ id, msgId }: AiMessage) => id || msgId;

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

/** What the server says of a row's body is dropped, but for the type. */
export function fromHistory({ music_url, body, ...row }: Told<typeof historyRow>): AiMessage {
  const type = row.type || body.type || TXT;
  return { ...row, type, body: type === VOICE ? audioBody(music_url) : {} };
}

export const NO_ANSWER = '没有收到回答，请稍后重试';

/** What the bubble of a finished answer shows: a spoken one may have no words. */
export const answerText = (text: string, { remotePath }: MessageBody) =>
  text || (remotePath ? '语音回答' : NO_ANSWER);

export interface Exchange {
  question: AiMessage;
  answer: AnswerPlaceholder;
}

export const typedExchange = (text: string, assistant: string) =>
  exchange(
    assistant,
    { type: TXT, content: text, body: { content: text } },
    { type: TXT, body: { content: text, type: TXT, number: assistant } },
  );

export function spokenExchange(file: string, duration: number, assistant: string) {
  const value = { file, name: file, duration, number: assistant };
  return exchange(assistant, { type: VOICE, body: value }, { type: VOICE, body: {}, value });
}

type Own<Message extends AiMessage> = Pick<Message, 'type' | 'body'> & Partial<Message>;

function exchange(
  assistant: string,
  question: Own<AiMessage>,
  answer: Own<AnswerPlaceholder>,
): Exchange {
  // Without an assistant's number each question is a conversation of its own.
  const conversation = assistant || tradeNo();
  const create = (role: 'a' | 'b') => ({
    ...read({}, aiMessage),
    msgId: `${conversation}_${Date.now()}_${uniqueId()}`,
    role,
  });
  return {
    question: { ...create('a'), ...question },
    answer: { ...create('b'), loading: true, ...answer },
  };
}
