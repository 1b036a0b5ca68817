import { anyParams, getParse } from './path';

const answer = { data: [{ a: 0, no: false, empty: '', gone: null }] };

test.each([
  [answer, 'data.0.a', 5, 0],
  [answer, 'data.0.no', true, false],
  [answer, 'data.0.empty', 'x', ''],
  [answer, 'data.0.gone', 'x', 'x'],
  [answer, 'data.1.a', 5, 5],
  [answer, 'data.0.a.b', 5, 5],
  [answer, 'constructor.name', 'x', 'x'],
  [answer, '', 5, answer],
  [null, '', 5, 5],
  ['text', 'length', 5, 5],
])('the value in %j at "%s" with the fallback %j', (source, path, fallback, expected) => {
  expect(anyParams<unknown>(source, path, fallback)).toEqual(expected);
});

test('a listed value counts as missing', () => {
  expect(anyParams({ a: '' }, 'a', 'x', [''])).toBe('x');
});

test('members of the source replace those of the template, unless they are null', () => {
  const source = { d: [{ a: 1, b: null, own: 'c' }] };
  expect(getParse([source, 'd.0', { a: 0, b: 2 }])).toEqual({ a: 1, b: 2, own: 'c' });
  expect(getParse([source, 'd.9', { a: 0 }])).toEqual({ a: 0 });
  expect(getParse([{ d: 'text' }, 'd', { a: 0 }])).toEqual({ a: 0 });
});

test('fields and extra members replace those of the template', () => {
  const fields = [
    ['a', 0],
    [['n', 'm'], '-'],
  ] as const;
  expect(getParse([{ a: 1, b: 2 }, ''], fields, { z: 9 })).toEqual({ a: 1, n: '-', z: 9 });
  expect(getParse([{ m: 'M' }, '', { n: 'N', z: 0 }], fields, { z: 9 })).toEqual({
    m: 'M',
    a: 0,
    n: 'M',
    z: 9,
  });
});
