// The sandbox's chat service over a WebSocket, for phones, browsers and Node.
import { randomId } from '@/utils/id';

import type { ChatClient, ChatError, ChatMessage, Emit } from './chatTypes';

/** An event that the sandbox sends to all devices of a user, in the order of `number`. */
export interface Notice {
  number: number;
  name: 'onMessagesReceived' | 'onCmdMessagesReceived' | 'onMessagesRecalled';
  messages: ChatMessage[];
  /** The device that has caused the event. This device ignores the notice. */
  origin: string;
}

/** A message of the sandbox: notices, the answer to the question `id`, or without an `id` the answer to the login. */
interface Frame {
  id?: number;
  error?: ChatError;
  result?: unknown;
  notices?: Notice[];
}

interface Question {
  frame: string;
  resolve(result: never): void;
  reject(error: ChatError): void;
  timer: ReturnType<typeof setTimeout>;
}

const ANSWER_TIME = 30_000;
const FIRST_PAUSE = 100;
const LONGEST_PAUSE = 5000;
const LOGGED_OUT: ChatError = { code: 201, description: 'not logged in' };
const NO_ANSWER: ChatError = { code: 300, description: 'the sandbox does not answer' };
const NOBODY = { user: '', token: '' };

export const openSandboxChat = (address: string, emit: Emit): ChatClient =>
  new SandboxChat(address, emit);

class SandboxChat implements ChatClient {
  private readonly device = randomId();
  private readonly questions = new Map<number, Question>();
  private asked = 0;
  private account = NOBODY;
  private socket: WebSocket | null = null;
  private isReady = false;
  private pause = 0;
  private reopening: ReturnType<typeof setTimeout> | undefined;
  /** Number of the last notice that was received. With 0 the sandbox chooses the number to start from. */
  private taken = 0;
  /** Settles the promise of `login`; null after the first answer. */
  private endLogin: ((error?: ChatError) => void) | null = null;

  constructor(
    private readonly address: string,
    private readonly emit: Emit,
  ) {}

  login(user: string, token: string) {
    this.close();
    this.account = { user, token };
    return new Promise<void>((resolve, reject) => {
      this.endLogin = (error) => (error ? reject(error) : resolve());
      this.open();
    });
  }

  async logout() {
    this.close();
  }

  async currentUser() {
    return this.endLogin ? '' : this.account.user;
  }

  async isConnected() {
    return this.isReady;
  }

  async send(...[message, { onError, onSuccess }]: Parameters<ChatClient['send']>) {
    if (!this.account.user) throw LOGGED_OUT;
    this.ask<ChatMessage>('send', { message }).then(onSuccess, (error: ChatError) =>
      onError(message.localId, error),
    );
  }

  history(...[conversation, kind, size, before]: Parameters<ChatClient['history']>) {
    return this.ask<ChatMessage[]>('history', { conversation, kind, size, before });
  }

  remove(...[, , ids]: Parameters<ChatClient['remove']>) {
    return this.ask('remove', { ids });
  }

  recall(...[, , messageId]: Parameters<ChatClient['recall']>) {
    return this.ask('recall', { ids: [messageId] });
  }

  /** Repeats the question after each lost connection until it is answered. The sandbox recognises repeated questions. */
  private ask<Result = void>(name: string, question: object) {
    return new Promise<Result>((resolve, reject) => {
      if (!this.account.user) {
        reject(LOGGED_OUT);
        return;
      }
      const id = ++this.asked;
      const timer = setTimeout(() => this.settle(id, NO_ANSWER), ANSWER_TIME);
      const frame = JSON.stringify({ ...question, name, id });
      this.questions.set(id, { frame, resolve, reject, timer });
      if (this.isReady) this.socket?.send(frame);
    });
  }

  private settle(id: number, error?: ChatError, result?: unknown) {
    const question = this.questions.get(id);
    if (!question) return;
    this.questions.delete(id);
    clearTimeout(question.timer);
    if (error) question.reject(error);
    else question.resolve(result as never);
  }

  private open() {
    const own = new WebSocket(this.address);
    this.socket = own;
    own.onopen = () => {
      const { account, device, taken } = this;
      own.send(JSON.stringify({ name: 'login', ...account, device, taken }));
    };
    // Messages of an earlier connection are ignored.
    own.onmessage = ({ data }) => {
      if (own === this.socket) this.read(JSON.parse(String(data)) as Frame);
    };
    own.onerror = () => {};
    own.onclose = () => {
      if (own === this.socket) this.reopenLater();
    };
  }

  private read({ id, error, result, notices }: Frame) {
    if (notices) this.take(notices);
    else if (id) this.settle(id, error, result);
    else if (error) this.close(error);
    else this.start(result as number);
  }

  private take(notices: Notice[]) {
    for (const { number, name, messages, origin } of notices) {
      this.taken = number;
      if (origin !== this.device) this.emit(name, messages);
    }
    this.socket?.send(JSON.stringify({ name: 'taken', taken: this.taken }));
  }

  /** After the login, sends the questions that were asked without a connection. */
  private start(from: number) {
    this.isReady = true;
    this.pause = 0;
    this.taken = from;
    for (const { frame } of this.questions.values()) this.socket?.send(frame);
    this.endLogin?.();
    this.endLogin = null;
    this.emit('onConnected');
  }

  private reopenLater() {
    if (this.endLogin) {
      this.close(NO_ANSWER);
      return;
    }
    this.pause = Math.min(this.pause * 2 || FIRST_PAUSE, LONGEST_PAUSE);
    this.reopening = setTimeout(() => this.open(), this.pause);
    if (this.isReady) this.emit('onDisconnected');
    this.isReady = false;
  }

  private close(reason = LOGGED_OUT) {
    const old = this.socket;
    this.socket = null;
    this.isReady = false;
    this.account = NOBODY;
    this.taken = 0;
    clearTimeout(this.reopening);
    old?.close();
    for (const id of [...this.questions.keys()]) this.settle(id, reason);
    if (this.endLogin) this.endLogin(reason);
    else if (reason !== LOGGED_OUT) this.emit('onDisconnected', reason.code);
    this.endLogin = null;
  }
}
