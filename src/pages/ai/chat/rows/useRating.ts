// The user's rating of an answer. It is given once.
import { useState } from 'react';

import { Http } from '@/app/Http';

import { type AiMessage, keyOf } from '../message';

export const LIKED = 1;
export const DISLIKED = 2;
type Choice = typeof LIKED | typeof DISLIKED;

/** Ratings of this run: the rows of the history may be older than them. */
const given = new Map<string, Choice>();

export function useRating(message: AiMessage) {
  const key = keyOf(message);
  const [rating, setRating] = useState(() => given.get(key) ?? Number(message.ai_best ?? 0));

  async function rate(type: Choice) {
    if (rating !== 0) return;
    GOD.fn.loading.show();
    const { success, data } = await Http.post('@ai_best', { type, id: key });
    GOD.fn.loading.hide();
    if (success) {
      given.set(key, type);
      setRating(type);
    } else if (data.code !== null) GOD.fn.msg(data.msg, 'error');
  }
  return { rating, rate };
}
