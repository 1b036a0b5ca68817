// An answer of this run, from its placeholder to its last piece. It outlives its row, which only shows it.
import { ownedByUser } from '@/app/session/ownership';
import { SendStatus } from '@/components/voice/sendStatus';
import { createListeners } from '@/platform/listeners';
import type { EventStream } from '@/platform/network/eventStream';
import { read } from '@/utils/shape';

import { AIChatService, AiMsgMap, type AnswerEvent, type Status } from './AIChatService';
import {
  type AiMessage,
  type AnswerPlaceholder,
  answerText,
  type Exchange,
  type MessageBody,
  NO_ANSWER,
  VOICE,
} from './message';

export interface AnswerState {
  text: string;
  /** What the bubble shows: while it waits, dots. */
  loadStatus: Status;
  /** PROCESS while the answer comes; then it can be copied, rated and deleted. */
  copyStatus: Status;
  body: MessageBody;
}

const { WAIT, PROCESS, SUCCESS, FAIL } = SendStatus;

/** What no history tells: answers still to come, and failures that nobody has seen yet. */
const untold = new Set<LiveAnswer>();
ownedByUser({ reset: () => untold.forEach((answer) => answer.forget()) });

export class LiveAnswer {
  /** Newest first. */
  static allUntold() {
    const user = GOD.userinfo.username;
    return [...untold].filter((answer) => answer.user === user).reverse();
  }

  state: AnswerState;
  readonly message: AnswerPlaceholder;
  readonly question: AiMessage;
  /** A guest's questions are not those of the user who signs in. */
  private readonly user = GOD.userinfo.username;
  private stream: EventStream | undefined;
  private readonly changes = createListeners<[]>();
  private readonly unsubscribe: () => void;

  constructor(
    { question, answer }: Exchange,
    /** The assistant; "" until the server has told who the current one is. */
    public assistant = '',
  ) {
    this.question = question;
    this.message = answer;
    this.state = { text: '', loadStatus: WAIT, copyStatus: WAIT, body: answer.body };
    this.unsubscribe = AIChatService.emitter.on('onSendMessage', this.take);
    untold.add(this);
  }

  readonly getState = () => this.state;
  readonly subscribe = this.changes.add;

  /** Keeps what has come so far. */
  stop() {
    this.stream?.close();
    this.forget();
    this.change({ loadStatus: SUCCESS, copyStatus: SUCCESS });
  }

  /** The user turns away from its row. What is still to come will be shown again, while a failure has been seen. */
  leave() {
    if (this.state.copyStatus === SUCCESS) this.forget();
  }

  forget() {
    this.unsubscribe();
    untold.delete(this);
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
    this.unsubscribe();
    if (status === FAIL) {
      const told = read(res, { msg: '' }).msg || text || NO_ANSWER;
      this.change({ text: told, loadStatus: FAIL, copyStatus: SUCCESS });
      return;
    }
    // From now on the history has it.
    untold.delete(this);
    const body = this.message.type === VOICE ? item.body : this.state.body;
    this.change({
      text: answerText(text, body),
      loadStatus: SUCCESS,
      copyStatus: SUCCESS,
      body,
    });
  };

  private change(part: Partial<AnswerState>) {
    this.state = { ...this.state, ...part };
    this.changes.emit();
  }
}
