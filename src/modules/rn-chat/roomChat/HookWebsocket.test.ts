import { HookWebsocket, ReadyState } from './HookWebsocket';

class FakeSocket {
  static opened: FakeSocket[] = [];
  onopen?: (event: object) => void;
  onclose?: (event: object) => void;
  onmessage?: (event: object) => void;
  constructor() {
    FakeSocket.opened.push(this);
  }
  close() {}
}

const latest = () => FakeSocket.opened.at(-1)!;
const loseConnection = () => {
  latest().onclose!({});
  jest.advanceTimersByTime(3000);
};

beforeEach(() => {
  jest.useFakeTimers();
  FakeSocket.opened = [];
  globalThis.WebSocket = FakeSocket as never;
});

test('stops after three attempts to reconnect, until connect() is called', () => {
  const socket = new HookWebsocket('ws://nowhere');
  for (let turn = 0; turn < 6; turn++) loseConnection();
  expect(FakeSocket.opened).toHaveLength(4);
  expect(() => socket.sendMessage('hello')).toThrow('WebSocket disconnected');

  socket.connect();
  latest().onopen!({});
  loseConnection();
  expect(FakeSocket.opened).toHaveLength(6);
});

test('events of a replaced socket are ignored', () => {
  const socket = new HookWebsocket('ws://nowhere');
  const frames: unknown[] = [];
  socket.emitter.on('onmessage', (frame) => frames.push(frame));
  socket.connect();
  latest().onopen!({});
  FakeSocket.opened[0]!.onclose!({});
  FakeSocket.opened[0]!.onmessage!({ data: '{"tag":"init","data":"old"}' });
  jest.advanceTimersByTime(9000);
  expect([socket.readyState, FakeSocket.opened.length]).toEqual([ReadyState.Open, 2]);
  latest().onmessage!({ data: 'no JSON' });
  latest().onmessage!({ data: '{"tag":"init","data":"new"}' });
  expect(frames).toEqual([
    { tag: '', data: undefined },
    { tag: 'init', data: 'new' },
  ]);
});
