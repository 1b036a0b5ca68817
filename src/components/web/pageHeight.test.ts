import { reportedHeight } from './pageHeight';

test.each([
  ['{"type":"setHeight","height":1480}', 1480],
  ['{"type":"setHeight","height":"1480.5"}', 1480.5],
  ['{"type":"setHeight","height":1e9}', 50_000],
  ['{"type":"setHeight","height":1e999}', null],
  ['{"type":"setHeight","height":-20}', null],
  ['{"type":"setHeight","height":[900]}', null],
  ['{"type":"setHeight"}', null],
  ['{"type":"scroll","height":900}', null],
  ['setHeight', null],
  ['null', null],
])('the message %s reports the height %j', (message, height) => {
  expect(reportedHeight(message)).toBe(height);
});
