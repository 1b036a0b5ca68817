import { deepMerge, getType, mergeProps } from './record';

test('undefined members are ignored, null replaces the earlier value', () => {
  const defaults: Record<string, unknown> = { a: 1, b: 2 };
  expect(mergeProps(defaults, { a: undefined, b: null }, null, { c: 3 })).toEqual({
    a: 1,
    b: null,
    c: 3,
  });
  expect(defaults).toEqual({ a: 1, b: 2 });
});

test('only plain records are merged deeply, and the sources are not changed', () => {
  const date = new Date(0);
  const defaults = { style: { color: 'red', size: 1 }, list: [1, 2] };
  const given = { style: { size: 2, date }, list: [3] };
  const merged = deepMerge(defaults, given);
  expect(merged).toEqual({ style: { color: 'red', size: 2, date }, list: [3] });
  expect((merged.style as { date: Date }).date).toBe(date);
  expect(defaults.style).toEqual({ color: 'red', size: 1 });
});

test('a hostile record can not change the prototype of all objects', () => {
  const hostile: object = JSON.parse('{"__proto__": {"isAdmin": true}, "constructor": {"a": 1}}');
  expect(deepMerge({}, hostile)).toEqual({ constructor: { a: 1 } });
  expect(mergeProps<object>({}, hostile)).not.toHaveProperty('isAdmin');
  expect({}).not.toHaveProperty('isAdmin');
});

test.each([
  [[], 'array'],
  [{}, 'object'],
  [() => 0, 'function'],
  [null, 'null'],
  [undefined, 'undefined'],
  [NaN, 'number'],
  [/a/, 'RegExp'],
  [new Date(), 'date'],
])('%p is of the type %s', (value, expected) => {
  expect(getType(value)).toBe(expected);
});
