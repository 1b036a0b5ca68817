// Reads one field of an answer's state. The component renders again only if this field changes, at most once per frame.
import { useCallback, useSyncExternalStore } from 'react';

import { SendStatus } from '@/components/voice/sendStatus';

import type { AnswerState, LiveAnswer } from '../LiveAnswer';
import { type AiMessage, answerText } from '../message';

export type Answer = Pick<LiveAnswer, 'getState' | 'subscribe'>;

/** Converts an answer of the history, which never changes. */
export function settledAnswer({ content, body }: AiMessage): Answer {
  const { SUCCESS } = SendStatus;
  const text = answerText(content, body);
  const state = { text, body, loadStatus: SUCCESS, copyStatus: SUCCESS };
  return { getState: () => state, subscribe: () => () => {} };
}

export function useAnswer<Part extends keyof AnswerState>(answer: Answer, part: Part) {
  const subscribe = useCallback(
    (redraw: () => void) => {
      let frame = 0;
      const unsubscribe = answer.subscribe(() => {
        frame ||= requestAnimationFrame(() => {
          frame = 0;
          redraw();
        });
      });
      return () => {
        cancelAnimationFrame(frame);
        unsubscribe();
      };
    },
    [answer],
  );
  return useSyncExternalStore(subscribe, () => answer.getState()[part]);
}
