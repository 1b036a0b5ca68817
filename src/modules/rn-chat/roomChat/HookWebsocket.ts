// A websocket that comes back by itself a few times, and tells what it hears to any number of listeners.
import { createEmitter } from '@/app/emitter';
import { parseJson } from '@/utils/json';
import { read, type Told } from '@/utils/shape';

export const ReadyState = { Connecting: 0, Open: 1, Closing: 2, Closed: 3 } as const;

interface Options {
  /** Attempts that follow a lost line. */
  reconnectLimit?: number;
  /** The pause before each, in ms. */
  reconnectInterval?: number;
  /** Connects only when told to. */
  manual?: boolean;
  protocols?: string | string[];
}

const pushFrame = { tag: '' } as const;

/** What the server pushes: its kind, and what belongs to that. */
export type PushFrame = Told<typeof pushFrame> & { data: unknown };

const readFrame = (text: unknown): PushFrame => {
  const frame: unknown = parseJson(String(text));
  return { ...read(frame, pushFrame), data: (Object(frame) as { data?: unknown }).data };
};

export class HookWebsocket {
  readonly emitter = createEmitter<{
    onopen: [event: Event];
    onmessage: [frame: PushFrame];
    onclose: [event: Event];
    onerror: [event: Event];
  }>();
  readyState: number = ReadyState.Closed;
  private socket: WebSocket | null = null;
  private attemptCount = 0;
  private retryTimer?: ReturnType<typeof setTimeout>;

  constructor(
    readonly socketUrl: string,
    private readonly options: Options = {},
  ) {
    if (!options.manual) this.connect();
  }

  connect() {
    this.attemptCount = 0;
    this.openSocket();
  }

  private openSocket() {
    clearTimeout(this.retryTimer);
    this.socket?.close();
    const socket = new WebSocket(this.socketUrl, this.options.protocols);
    this.socket = socket;
    this.readyState = ReadyState.Connecting;
    const { emit } = this.emitter;
    /** What an old socket still says is past. */
    const heard =
      <Heard>(take: (event: Heard) => void) =>
      (event: Heard) => {
        if (socket === this.socket) take(event);
      };
    socket.onopen = heard((event: Event) => {
      this.attemptCount = 0;
      this.readyState = ReadyState.Open;
      emit('onopen', event);
    });
    socket.onmessage = heard(({ data }: MessageEvent) => emit('onmessage', readFrame(data)));
    const lose = (name: 'onclose' | 'onerror') =>
      heard((event: Event) => {
        this.readyState = ReadyState.Closed;
        this.reconnect();
        emit(name, event);
      });
    socket.onclose = lose('onclose');
    socket.onerror = lose('onerror');
  }

  private reconnect() {
    const { reconnectLimit = 3, reconnectInterval = 3000 } = this.options;
    if (this.attemptCount >= reconnectLimit) return;
    clearTimeout(this.retryTimer);
    this.retryTimer = setTimeout(() => {
      this.attemptCount += 1;
      this.openSocket();
    }, reconnectInterval);
  }

  sendMessage(data: string) {
    if (this.readyState !== ReadyState.Open) throw new Error('WebSocket disconnected');
    this.socket!.send(data);
  }

  /** Until the next `connect`. */
  disconnect() {
    clearTimeout(this.retryTimer);
    this.attemptCount = this.options.reconnectLimit ?? 3;
    this.socket?.close();
  }

  /** Nobody hears of it any more. */
  unmount() {
    this.disconnect();
    this.socket = null;
    this.readyState = ReadyState.Closed;
  }
}
