// The rows of a conversation, newest first: messages of the history, and answers of this run.
import type { Speakers } from '../personas';
import { LiveAnswer } from './LiveAnswer';
import { type AiMessage, keyOf, TXT } from './message';

export type ChatRow = AiMessage | LiveAnswer;

/** A question and its answer may have the same id. */
export function identify(row: ChatRow) {
  const message = row instanceof LiveAnswer ? row.message : row;
  return `${message.role} ${keyOf(message)}`;
}

/** Rows of the history tell who speaks, those of this visit don't. */
export function speakerOf({ role, human_name, human_ico }: AiMessage, told: Speakers) {
  const isUser = role === 'a';
  return {
    name: human_name || (isUser ? told.user_name : told.system_name),
    face: human_ico || (isUser ? told.user_headimg : told.system_headimg),
  };
}

const isSameQuestion = (one: AiMessage, other: AiMessage) =>
  one.type === other.type && (one.type !== TXT || one.content === other.content);

/** The history may have the question of an answer that is still to come, and by now the end of the answer as well. */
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
