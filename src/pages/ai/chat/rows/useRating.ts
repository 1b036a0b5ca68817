// The user's rating of an answer. The user cannot change it later.
import { useState } from 'react';

import { ask } from '@/app/server/ask';
import { ownedByUser } from '@/app/session/ownership';
import { HookMap } from '@/app/storage/HookMap';

import { type AiMessage, keyOf } from '../message';

export const LIKED = 1;
export const DISLIKED = 2;
type Choice = typeof LIKED | typeof DISLIKED;

/** New ratings, which the loaded history may not contain yet. */
const given = ownedByUser(new HookMap<Choice>());

export function useRating(message: AiMessage) {
  const key = keyOf(message);
  const [rating, setRating] = useState(() => given.get(key) ?? Number(message.ai_best));

  async function rate(type: Choice) {
    if (rating !== 0) return;
    if (!(await ask('ai_best', { type, id: key }))) return;
    given.set(key, type);
    setRating(type);
  }
  return { rating, rate };
}
