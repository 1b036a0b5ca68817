// A websocket that reconnects by itself a few times.
import { useEffect } from 'react';

import { createEmitter } from '@/app/emitter';
import { parseJson } from '@/utils/json';
import { read, type Told } from '@/utils/shape';

export enum ReadyState {
  Connecting,
  Open,
  Closing,
  Closed,
}

interface Options {
  /** Number of attempts after the connection is lost. */
  reconnectLimit?: number;
  /** Pause before each attempt, in ms. */
  reconnectInterval?: number;
  /** The constructor does not connect. */
  manual?: boolean;
  protocols?: string | string[];
  /** Writes each step to the console. */
  debug?: boolean;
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
    onopen: [event: Event, socket: WebSocket];
    onmessage: [frame: PushFrame, event: MessageEvent, socket: WebSocket];
    onclose: [event: Event, socket: WebSocket];
    onerror: [event: Event, socket: WebSocket];
  }>();
  readyState = ReadyState.Closed;
  /** The last message as it was received. */
  lastFrame: MessageEvent | null = null;
  private unmounted = false;
  private socket: WebSocket | null = null;
  private attemptCount = 0;
  private retryTimer?: ReturnType<typeof setTimeout>;

  constructor(
    readonly socketUrl: string,
    readonly options: Options = {},
  ) {
    this.trace('init', socketUrl, options);
    if (!options.manual) this.connect();
  }

  private trace(step: string, ...values: unknown[]) {
    if (this.options.debug) console.warn(`[WS][${step}]`, ...values);
  }

  connect() {
    this.attemptCount = 0;
    this.openSocket();
  }

  openSocket() {
    if (this.unmounted) return;
    this.trace('openSocket');
    clearTimeout(this.retryTimer);
    this.socket?.close();
    const socket = new WebSocket(this.socketUrl, this.options.protocols);
    this.socket = socket;
    this.readyState = ReadyState.Connecting;
    const { emit } = this.emitter;
    /** Ignores events of a socket that has been replaced, and all events after `unmount`. */
    const listen =
      <Type extends Event>(name: string, take: (event: Type) => void) =>
      (event: Type) => {
        if (socket !== this.socket || this.unmounted) return;
        this.trace(name, event);
        take(event);
      };
    socket.onopen = listen('onopen', (event) => {
      this.attemptCount = 0;
      this.readyState = ReadyState.Open;
      emit('onopen', event, socket);
    });
    socket.onmessage = listen('onmessage', (event: MessageEvent) => {
      this.lastFrame = event;
      emit('onmessage', readFrame(event.data), event, socket);
    });
    const onLost = (name: 'onclose' | 'onerror') =>
      listen(name, (event) => {
        this.readyState = ReadyState.Closed;
        this.reconnect();
        emit(name, event, socket);
      });
    socket.onclose = onLost('onclose');
    socket.onerror = onLost('onerror');
  }

  /** Tries to connect again after a pause, unless the websocket is open or all attempts are used up. */
  reconnect() {
    const { reconnectLimit = 3, reconnectInterval = 3000 } = this.options;
    if (this.attemptCount >= reconnectLimit || this.readyState === ReadyState.Open) return;
    this.trace('reconnect');
    clearTimeout(this.retryTimer);
    this.retryTimer = setTimeout(() => {
      this.attemptCount += 1;
      this.openSocket();
    }, reconnectInterval);
  }

  sendMessage(data: string) {
    if (this.readyState !== ReadyState.Open) throw new Error('WebSocket disconnected');
    this.trace('send', data);
    this.socket!.send(data);
  }

  /** Also stops reconnecting, until `connect` is called. */
  disconnect() {
    this.trace('disconnect');
    clearTimeout(this.retryTimer);
    this.attemptCount = this.options.reconnectLimit ?? 3;
    this.socket?.close();
  }

  /** Disconnects for good, without another event. */
  unmount() {
    this.trace('useUnmount');
    this.unmounted = true;
    this.disconnect();
    this.readyState = ReadyState.Closed;
  }

  /** A hook: call it while a component renders, and the connection ends with the component. */
  unmountWith() {
    this.trace('unmountWith');
    // eslint-disable-next-line react-hooks/rules-of-hooks -- only its name does not start with "use"
    useEffect(() => () => this.unmount(), []);
  }
}
