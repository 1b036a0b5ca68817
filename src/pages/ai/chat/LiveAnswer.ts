// An answer of this visit, from its placeholder to its last piece. It outlives its row, which only shows it.
import { ownedByUser } from '@/app/session/ownership';
import { SendStatus } from '@/components/voice/sendStatus';
import type { EventStream } from '@/platform/network/eventStream';
import { createListeners } from '@/platform/listeners';
import { anyParams } from '@/utils/path';

import { AIChatService, AiMsgMap, type AnswerEvent, type Status } from './AIChatService';
import { type AiMessage, type LocalMessage, VOICE } from './message';

export interface AnswerState {
  text: string;
  /** What the bubble shows: while it waits, dots. */
  loadStatus: Status;
  /** PROCESS while the answer comes; then it can be copied, rated and deleted. */
  copyStatus: Status;
  body: AiMessage['body'];
}

const { WAIT, PROCESS, SUCCESS, FAIL } = SendStatus;
const NO_ANSWER = '没有收到回答，请稍后重试';

export class LiveAnswer {
  /** Answers that still come, whether a page shows them or not. */
  private static readonly coming = new Set<LiveAnswer>();

  /** With the login that has asked for them. */
  static endAll() {
    for (const live of LiveAnswer.coming) {
      live.stream?.close();
      live.drop();
    }
  }

  /** What the user has asked an assistant and then left. */
  static comingFrom(assistant: string) {
    return [...LiveAnswer.coming].filter(({ message }) => message.assistant === assistant);
  }

  state: AnswerState;
  private stream: EventStream | undefined;
  private readonly changes = createListeners<[]>();
  private readonly unsubscribe: () => void;

  constructor(readonly message: LocalMessage) {
    this.state = { text: '', loadStatus: WAIT, copyStatus: WAIT, body: message.body };
    this.unsubscribe = AIChatService.emitter.on('onSendMessage', this.take);
    LiveAnswer.coming.add(this);
  }

  readonly getState = () => this.state;
  readonly subscribe = this.changes.add;

  /** Keeps what has come so far. */
  stop() {
    this.stream?.close();
    LiveAnswer.coming.delete(this);
    this.change({ loadStatus: SUCCESS, copyStatus: SUCCESS });
  }

  /** Nobody will look at the answer any more. */
  drop() {
    this.unsubscribe();
    LiveAnswer.coming.delete(this);
  }

  /** The page that shows the answer goes, and another one may come. */
  leave() {
    if (!LiveAnswer.coming.has(this)) this.drop();
  }

  private readonly take = ({ res, msgId, item, status, value }: AnswerEvent) => {
    if (msgId !== this.message.msgId) return;
    this.stream = item.client;
    if (AiMsgMap.get(msgId) !== status) AiMsgMap.set(msgId, status);
    const text = value.text || this.state.text;

    if (status === PROCESS) {
      this.change({ text, copyStatus: PROCESS, loadStatus: text ? PROCESS : WAIT });
      return;
    }
    this.drop();
    if (status === FAIL) {
      const told = anyParams(res, 'msg', '') || text || NO_ANSWER;
      this.change({ text: told, loadStatus: FAIL, copyStatus: SUCCESS });
      return;
    }
    const body = this.message.type === VOICE ? item.body : this.state.body;
    // A spoken answer may come without words.
    const shown = text || (body?.remotePath ? '语音回答' : NO_ANSWER);
    this.change({ text: shown, loadStatus: SUCCESS, copyStatus: SUCCESS, body });
  };

  private change(part: Partial<AnswerState>) {
    this.state = { ...this.state, ...part };
    this.changes.emit();
  }
}

ownedByUser({ reset: () => LiveAnswer.endAll() });
