import { HookWebsocket, ReadyState } from './HookWebsocket';

class Line {
  static opened: Line[] = [];
  onopen?: (event: object) => void;
  onclose?: (event: object) => void;
  onmessage?: (event: object) => void;
  constructor() {
    Line.opened.push(this);
  }
  close() {}
}

const latest = () => Line.opened.at(-1)!;
const lose = () => {
  latest().onclose!({});
  jest.advanceTimersByTime(3000);
};

beforeEach(() => {
  jest.useFakeTimers();
  Line.opened = [];
  globalThis.WebSocket = Line as never;
});

test('gives up after three attempts, and begins anew when told to', () => {
  const socket = new HookWebsocket('ws://nowhere');
  for (let turn = 0; turn < 6; turn++) lose();
  expect(Line.opened).toHaveLength(4);
  expect(() => socket.sendMessage('hello')).toThrow('WebSocket disconnected');

  socket.connect();
  latest().onopen!({});
  lose();
  expect(Line.opened).toHaveLength(6);
});

test('what a replaced line still says changes nothing', () => {
  const socket = new HookWebsocket('ws://nowhere');
  const frames: unknown[] = [];
  socket.emitter.on('onmessage', (frame) => frames.push(frame));
  socket.connect();
  latest().onopen!({});
  Line.opened[0]!.onclose!({});
  Line.opened[0]!.onmessage!({ data: '{"tag":"init","data":"old"}' });
  jest.advanceTimersByTime(9000);
  expect([socket.readyState, Line.opened.length]).toEqual([ReadyState.Open, 2]);
  latest().onmessage!({ data: 'no JSON' });
  latest().onmessage!({ data: '{"tag":"init","data":"new"}' });
  expect(frames).toEqual([
    { tag: '', data: undefined },
    { tag: 'init', data: 'new' },
  ]);
});
