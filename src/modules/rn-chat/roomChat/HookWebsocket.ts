// A websocket that reconnects by itself a few times.
import { createEmitter } from '@/app/emitter';
import { parseJson } from '@/utils/json';
import { read, type Told } from '@/utils/shape';

export const ReadyState = { Connecting: 0, Open: 1, Closing: 2, Closed: 3 } as const;

interface Options {
  /** Number of attempts after the connection is lost. */
  reconnectLimit?: number;
  /** Pause before each attempt, in ms. */
  reconnectInterval?: number;
  /** The constructor does not connect. */
  manual?: boolean;
  protocols?: string | string[];
}

const pushFrame = { tag: '' } as const;

/** A message that the server pushes: its kind, and the data of that kind. */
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
    /** Ignores events of a socket that has been replaced. */
    const ifCurrent =
      <Type>(take: (event: Type) => void) =>
      (event: Type) => {
        if (socket === this.socket) take(event);
      };
    socket.onopen = ifCurrent((event: Event) => {
      this.attemptCount = 0;
      this.readyState = ReadyState.Open;
      emit('onopen', event);
    });
    socket.onmessage = ifCurrent(({ data }: MessageEvent) => emit('onmessage', readFrame(data)));
    const onLost = (name: 'onclose' | 'onerror') =>
      ifCurrent((event: Event) => {
        this.readyState = ReadyState.Closed;
        this.reconnect();
        emit(name, event);
      });
    socket.onclose = onLost('onclose');
    socket.onerror = onLost('onerror');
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

  /** Also stops reconnecting, until `connect` is called. */
  disconnect() {
    clearTimeout(this.retryTimer);
    this.attemptCount = this.options.reconnectLimit ?? 3;
    this.socket?.close();
  }

  /** Disconnects without another event. */
  unmount() {
    this.disconnect();
    this.socket = null;
    this.readyState = ReadyState.Closed;
  }
}
