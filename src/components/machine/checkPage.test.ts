import { readPageMessage, resultOf, withParams } from './checkPage';

test.each([
  ['https://check.example/page', 'https://check.example/page?t=5'],
  ['https://check.example/page?id=1', 'https://check.example/page?id=1&t=5'],
  ['https://check.example/page?t=4', 'https://check.example/page?t=4&t=5'],
])('a parameter is added to %s', (address, whole) => {
  expect(withParams(address, { t: 5 })).toBe(whole);
});

const token = 'T';
const whole = { token, sig: 'S', sessionId: 'I' };

test.each([
  ['ic', { type: 'success', data: whole }, true],
  ['ic', { type: 'success', data: { token } }, false],
  ['nvc', { type: 'success', data: { token } }, true],
  ['nvc', { type: 'success', data: { token: null } }, false],
  ['nvc', { type: 'success' }, false],
  ['ic', { type: 'fail', data: whole }, false],
  ['ic', null, false],
])('a check of type %s with %j passes: %s', (type, message, isPassed) => {
  const result = resultOf(readPageMessage(JSON.stringify(message)), type);
  expect(result !== null).toBe(isPassed);
  if (result) expect(result).toMatchObject({ Token: token, machine_type: type });
});

test('messages without a JSON record are ignored', () => {
  expect(readPageMessage('[resize] 300')).toBeNull();
  expect(readPageMessage('"ready"')).toBeNull();
});
