import { createEventReader } from './eventStream';

test('events are complete, wherever the stream is cut', () => {
  const stream =
    '\uFEFF: hello\r\ndata: 你好\r\ndata:  世界😀\r\n\r\nid: 7\nevent: ping\ndata: x\n\ndata\r\rdata: lost';
  const expected = [
    ['message', '你好\n 世界😀'],
    ['ping', 'x'],
    ['message', ''],
  ];
  for (let first = 0; first <= stream.length; first++) {
    for (let second = first; second <= stream.length; second++) {
      const events: string[][] = [];
      const read = createEventReader((name, data) => events.push([name, data]));
      [stream.slice(0, first), stream.slice(first, second), stream.slice(second)].forEach(read);
      expect(events).toEqual(expected);
    }
  }
});
