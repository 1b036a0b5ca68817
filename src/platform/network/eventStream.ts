// Reads server-sent events, for requests of any method. Unlike the browser's EventSource it never reconnects.
import { type RequestSettings, send } from './request';

export interface EventStreamListener {
  /** Receives the text of each unnamed event, in order. */
  onMessage(data: string): void;
  /** The server has ended the answer. `text` is the whole answer, for the case that it contains no events. */
  onEnd(text: string): void;
  /** The request was refused, the connection was lost, or no data arrived for too long. */
  onError(): void;
}

export interface EventStream {
  /** Ends the connection. The listener is not called any more. */
  close(): void;
}

export function openEventStream(
  url: string,
  settings: Omit<RequestSettings, 'onText'>,
  listener: EventStreamListener,
): EventStream {
  const closing = new AbortController();
  const { signal } = closing;
  const close = () => closing.abort();
  settings.signal?.addEventListener('abort', close);
  if (settings.signal?.aborted) close();
  const read = createEventReader((name, data) => {
    if (!signal.aborted && name === 'message') listener.onMessage(data);
  });
  void send(url, { ...settings, signal, onText: read })
    .then(
      ({ status, text }) => {
        if (signal.aborted) return;
        if (status === 200) listener.onEnd(text);
        else listener.onError();
      },
      () => {
        if (!signal.aborted) listener.onError();
      },
    )
    .finally(() => settings.signal?.removeEventListener('abort', close));
  return { close };
}

/** Takes a stream in pieces, cut anywhere, and reports its complete events. */
export function createEventReader(onEvent: (name: string, data: string) => void) {
  let rest = '';
  let isFirst = true;
  let endedWithReturn = false;
  let name = '';
  let data: string[] = [];

  const takeField = (line: string) => {
    const colon = line.indexOf(':');
    const field = colon < 0 ? line : line.slice(0, colon);
    const value = colon < 0 ? '' : line.slice(colon + 1).replace(/^ /, '');
    if (field === 'data') data.push(value);
    if (field === 'event') name = value;
  };
  const endEvent = () => {
    if (data.length) onEvent(name || 'message', data.join('\n'));
    name = '';
    data = [];
  };

  return (piece: string) => {
    if (!piece) return;
    let text = piece;
    if (isFirst) text = text.replace(/^\uFEFF/, '');
    isFirst = false;
    // The line break "\r\n" may be split between two pieces.
    if (endedWithReturn) text = text.replace(/^\n/, '');
    endedWithReturn = piece.endsWith('\r');
    const lines = (rest + text).split(/\r\n|\r|\n/);
    rest = lines.pop()!;
    for (const line of lines) {
      if (line === '') endEvent();
      else takeField(line);
    }
  };
}
