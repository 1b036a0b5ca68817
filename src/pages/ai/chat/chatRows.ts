// The rows of a chat, newest first: messages of the history, and answers to new questions.
import type { Speakers } from '../personas';
import { LiveAnswer } from './LiveAnswer';
import { type AiMessage, keyOf, TXT } from './message';

export type ChatRow = AiMessage | LiveAnswer;

/** The key contains the role, as a question and its answer may have the same id. */
export function identify(row: ChatRow) {
  const message = row instanceof LiveAnswer ? row.message : row;
  return `${message.role} ${keyOf(message)}`;
}

/** Returns the name and picture of a message's author, which only messages of the history contain. */
export function speakerOf({ role, human_name, human_ico }: AiMessage, current: Speakers) {
  const isUser = role === 'a';
  return {
    name: human_name || (isUser ? current.user_name : current.system_name),
    face: human_ico || (isUser ? current.user_headimg : current.system_headimg),
  };
}

const isSameQuestion = (one: AiMessage, other: AiMessage) =>
  one.type === other.type && (one.type !== TXT || one.content === other.content);

/** Adds new answers with their questions to the history, which may already contain the questions or the answers. */
export function beforeHistory(own: readonly LiveAnswer[], history: readonly AiMessage[]) {
  const known = new Set(own.map(({ message }) => message.msgId));
  const others = history.filter(({ msgId }) => !known.has(msgId));
  const isOwn = (row: AiMessage, place: number) =>
    row.role === 'a' &&
    others[place - 1]?.role !== 'b' &&
    own.some(({ question }) => isSameQuestion(question, row));
  return [
    ...own.flatMap((live): ChatRow[] => [live, live.question]),
    ...others.filter((row, place) => !isOwn(row, place)),
  ];
}
