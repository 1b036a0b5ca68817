// The messages of a chat with an assistant: the server's records, and those that the app creates.
import { FSUtils } from '@/components/media/FSUtils';
import { md5 } from '@/platform/digests/digest';
import { isIos } from '@/platform/system/device';
import { uniqueId } from '@/utils/id';
import { tradeNo } from '@/utils/tradeNo';
import { read, type Told } from '@/utils/shape';
import { anyRequest } from '@/utils/url';

export const TXT = 'txt';
export const VOICE = 'voice';

const aiMessage = {
  /** The server's id; only messages of the history have one. */
  id: '',
  msgId: '',
  /** "a": the user's question; "b": the assistant's answer; "c": a notice. */
  role: '',
  type: '',
  content: '',
  time: '',
  human_ico: '',
  human_name: '',
  /** 0: not rated, 1: liked, 2: disliked. */
  ai_best: '',
} as const;

/** A message of the server's history, which begins with the newest one. */
export const historyRow = { ...aiMessage, music_url: '', body: { type: '' } } as const;

/** A recording on the server. */
interface AudioBody {
  file: string;
  name: string;
  /** In seconds, read from the address. */
  duration?: string;
  localPath: string;
  remotePath: string;
}

export interface Recording {
  /** Local path, also used as the name. */
  file: string;
  name: string;
  /** In seconds. */
  duration: number;
  /** Number of the assistant; "" for the user's current one. */
  number: string;
}

/** Data of a typed question, of a recorded question, or of a recording on the server. */
export interface MessageBody extends Partial<Omit<AudioBody, 'duration'>> {
  duration?: string | number;
  content?: string;
  type?: string;
  number?: string;
}

export interface AiMessage extends Told<typeof aiMessage> {
  body: MessageBody;
  isDeleted?: true;
}

/** Takes the place of an answer until it arrives. */
export interface AnswerPlaceholder extends AiMessage {
  loading: true;
  /** The recorded question, if the answer will be spoken. */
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

/** Uses only the type of the server's `body`, and ignores the rest. */
export function fromHistory({ music_url, body, ...row }: Told<typeof historyRow>): AiMessage {
  const type = row.type || body.type || TXT;
  return { ...row, type, body: type === VOICE ? audioBody(music_url) : {} };
}

export const NO_ANSWER = '没有收到回答，请稍后重试';

/** The text for a finished answer. A spoken answer may have no text of its own. */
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
  // Without the number of an assistant, each question gets a new conversation id.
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
