// The room chat, which receives its messages by the server's websocket: keeps its sessions and sends messages. No
// screen uses it yet; the app's chat is `IMService` with the folders `room` and `sessions`.
import { createListeners } from '@/platform/listeners';
import { ownedByUser, withinLogin } from '@/app/session/ownership';
import { HookStore } from '@/app/storage/HookStore';
import { ask, SILENT } from '@/app/server/ask';
import { read, type Told } from '@/utils/shape';

import { HookWebsocket, type PushFrame, ReadyState } from './HookWebsocket';

export const roomSession = {
  r_id: '',
  r_name: '',
  /** Addresses of pictures, separated by commas. */
  r_image: '',
  r_unread: 0,
  r_mute: 0,
  m_content: '',
  m_time: '',
} as const;

export type RoomSessionRecord = Told<typeof roomSession>;

export interface RoomMessage {
  r_id?: string;
  m_type?: number;
  m_content?: string;
  u_id?: string;
}

const PAUSE = 2000;

class Service {
  readonly sessionMap = new HookStore<RoomSessionRecord>();
  websocket: HookWebsocket | null = null;
  private client_id = '';
  private boundUser = '';
  private readonly news = createListeners<[sessions: RoomSessionRecord[]]>();
  private queue: RoomMessage[] = [];
  private isSending = false;

  /** Opens the only connection of the app, if the server has given an address for it. */
  connect() {
    const { websocket: address } = GOD.http_host;
    if (this.websocket) {
      // The websocket has stopped reconnecting, or waits for its next attempt.
      if (this.websocket.readyState === ReadyState.Closed) this.websocket.connect();
      this.bind();
    } else if (address) {
      this.websocket = new HookWebsocket(address);
      this.onMessage((frame) => this.onFrame(frame));
      void this.load();
    }
  }

  /** Adds the stored sessions. Sessions received in the meantime are newer and are kept. */
  private async load() {
    const stored = new HookStore<RoomSessionRecord>();
    await withinLogin(stored.getCache());
    for (const [id, session] of stored.map) {
      if (!this.sessionMap.get(id)) this.sessionMap.set(id, session);
    }
    this.news.emit(this.getSessionList());
  }

  private onFrame({ tag, data }: PushFrame) {
    const { OPEN_INIT, CHAT_MESSAGE } = GOD.PUSH_TAG;
    if (tag === OPEN_INIT && typeof data === 'string' && data) {
      this.client_id = data;
      this.boundUser = '';
      this.bind();
    }
    if (tag === CHAT_MESSAGE) this.addMessage(read(data, roomSession));
  }

  /** Reports to the server which user this connection belongs to. */
  private bind() {
    const { username: user_id } = GOD.userinfo;
    const { client_id } = this;
    if (!client_id || !user_id || user_id === this.boundUser) return;
    this.boundUser = user_id;
    void ask('chat_bind_user_client', { user_id, client_id }, {}, SILENT);
  }

  private addMessage({ r_id, m_content, m_time }: RoomSessionRecord) {
    const session = this.sessionMap.get(r_id);
    if (!session) return;
    const r_unread = Number(session.r_unread) + 1;
    this.sessionMap.setItem(r_id, { m_content, m_time, r_unread }, Date.now());
    this.news.emit(this.getSessionList());
  }

  setSessionList(sessions: readonly RoomSessionRecord[]) {
    this.sessionMap.setList(sessions, 'r_id');
    return this;
  }

  getSessionList() {
    return this.sessionMap.getList();
  }

  /** Returns a function that removes the listener. */
  onListenerChatMessage(listener: (sessions: RoomSessionRecord[]) => void) {
    this.connect();
    return this.news.add(listener);
  }

  onMessage(listener: (frame: PushFrame) => void) {
    return this.websocket?.emitter.on('onmessage', listener) ?? (() => {});
  }

  onStatusChange(listener: (isOnline: boolean) => void) {
    this.connect();
    const emitter = this.websocket?.emitter;
    const ends = [
      emitter?.on('onopen', () => listener(true)),
      emitter?.on('onclose', () => listener(false)),
      emitter?.on('onerror', () => listener(false)),
    ];
    return () => ends.forEach((end) => end?.());
  }

  /** Sends messages one after another, with a pause before each. */
  enQueue(message: RoomMessage) {
    this.queue.push(message);
    void this.runQueue();
  }

  private async runQueue() {
    if (this.isSending) return;
    this.isSending = true;
    while (this.queue.length) {
      const { r_id = '', m_type = 1, m_content = '', u_id = '' } = this.queue.shift()!;
      // After a sign-out this loop stops here; the next user's messages start a new one.
      await withinLogin(new Promise((resolve) => setTimeout(resolve, PAUSE)));
      const fields = { type: m_type, room: r_id, content: m_content, send_user: u_id };
      await ask('chat_send_room_message', fields, {}, SILENT);
    }
    this.isSending = false;
  }

  reset() {
    this.queue = [];
    this.isSending = false;
    this.boundUser = '';
    this.sessionMap.reset();
  }
}

export const ChatService = ownedByUser(new Service());
