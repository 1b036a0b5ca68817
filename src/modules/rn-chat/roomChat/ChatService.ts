// The room chat, which receives its messages by the server's websocket: keeps its sessions and sends messages. No
// screen uses it yet; the app's chat is `IMService` with the folders `room` and `sessions`.
import { createListeners } from '@/platform/listeners';
import { ownedByUser, withinLogin } from '@/app/session/ownership';
import { HookStore } from '@/app/storage/HookStore';
import { ask, type AskOptions, SILENT } from '@/app/server/ask';
import type { Fields } from '@/app/server/Http';
import type { UploadEntry } from '@/app/server/upload';
import { uploadFiles } from '@/components/media/uploadFiles';
import { asItCame, read, type Told } from '@/utils/shape';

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

export const chatBindUserClient = (user_id: string, client_id: string) =>
  ask('chat_bind_user_client', { user_id, client_id }, {}, SILENT);

/** Returns the user's sessions with all fields that the server sends, also unknown ones. */
export async function getSessionList(options?: AskOptions) {
  const answer = await ask('chat_get_session_list', {}, { list: [asItCame] }, options);
  return answer?.list
    .filter((session) => typeof session === 'object')
    .map((session) => ({ ...session, ...read(session, roomSession) }));
}

export const sendMsg = (room: string, type: number, message: RoomMessage) => {
  const { m_content: content = '', u_id: send_user = '' } = message;
  return ask('chat_send_room_message', { type, room, content, send_user }, {}, SILENT);
};

export const uploadFile = (files: UploadEntry | UploadEntry[], fields: Fields = {}) =>
  uploadFiles(files, {}, { fields });

class Service {
  /** Set before the first `connect`, writes each step of the connection to the console. */
  debug = false;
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
      this.getClientId();
    } else if (address) {
      this.websocket = new HookWebsocket(address, { debug: this.debug });
      this.websocket.emitter.on('onmessage', (frame) => this.onFrame(frame));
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
      this.getClientId();
    }
    if (tag === CHAT_MESSAGE) this.addMessage(read(data, roomSession));
  }

  /** Reports to the server which user this connection belongs to, as soon as the server has sent its id. */
  getClientId() {
    const { username: user_id } = GOD.userinfo;
    const { client_id } = this;
    if (!client_id || !user_id || user_id === this.boundUser) return;
    this.boundUser = user_id;
    void chatBindUserClient(user_id, client_id);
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
    this.connect();
    return this.websocket?.emitter.on('onmessage', listener) ?? (() => {});
  }

  onStatusChange(listener: (isOnline: boolean, event: Event) => void) {
    this.connect();
    const emitter = this.websocket?.emitter;
    const ends = [
      emitter?.on('onopen', (event) => listener(true, event)),
      emitter?.on('onclose', (event) => listener(false, event)),
      emitter?.on('onerror', (event) => listener(false, event)),
    ];
    return () => ends.forEach((end) => end?.());
  }

  /** Sends messages one after another, with a pause before each. Returns whether there is a message to send. */
  enQueue(message?: RoomMessage | '' | false | null) {
    if (!message) return false;
    this.queue.push(message);
    void this.runQueue();
    return true;
  }

  /** Removes and returns the next message; false if there is none. */
  deQueue() {
    return this.queue.shift() ?? false;
  }

  getQueue() {
    return [...this.queue];
  }

  /** Sends the queue. Returns 0 when it is empty, or 1 if it is already being sent. */
  async runQueue() {
    if (this.isSending) return this.queue.length ? 1 : 0;
    this.isSending = true;
    for (let message = this.deQueue(); message; message = this.deQueue()) {
      // After a sign-out this loop stops here; the next user's messages start a new one.
      await withinLogin(new Promise((resolve) => setTimeout(resolve, PAUSE)));
      await sendMsg(message.r_id ?? '', message.m_type ?? 1, message);
    }
    this.isSending = false;
    return 0;
  }

  reset() {
    this.queue = [];
    this.isSending = false;
    this.boundUser = '';
    this.sessionMap.reset();
  }
}

export const ChatService = ownedByUser(new Service());
