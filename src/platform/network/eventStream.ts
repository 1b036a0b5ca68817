// An answer that comes as server-sent events, to a request of any method. A stream never opens itself anew.
import { type RequestSettings, send } from './request';

export interface EventStreamListener {
  /** The text of each unnamed event, in order. */
  onMessage(data: string): void;
  /** The server has ended the answer. Its whole text tells more when it was no stream of events. */
  onEnd(text: string): void;
  /** The request was refused, the line broke, or nothing has come for too long. */
  onError(): void;
}

export interface EventStream {
  /** Nothing is told any more, and the server sees that nobody reads on. */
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

/** Takes a stream in pieces of any cut and hands out its whole events. */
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
    // The two halves of one line break may come in two pieces.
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
