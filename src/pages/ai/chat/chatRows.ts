// The rows of a conversation, newest first: messages of the history, and answers of this run.
import { LiveAnswer } from './LiveAnswer';
import { type AiMessage, keyOf } from './message';

export type ChatRow = AiMessage | LiveAnswer;

const messageOf = (row: ChatRow) => (row instanceof LiveAnswer ? row.message : row);

export const identify = (row: ChatRow) => keyOf(messageOf(row));

/** The history may have the end of an answer that still stands here as it came. */
export function beforeHistory(own: readonly ChatRow[], history: readonly AiMessage[]): ChatRow[] {
  const known = new Set(own.map((row) => messageOf(row).msgId));
  return [...own, ...history.filter(({ msgId }) => !known.has(msgId))];
}
