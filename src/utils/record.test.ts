import { deepMerge, getType, mergeProps } from './record';

test('an undefined member leaves the earlier value, null replaces it', () => {
  const defaults: Record<string, unknown> = { a: 1, b: 2 };
  expect(mergeProps(defaults, { a: undefined, b: null }, null, { c: 3 })).toEqual({
    a: 1,
    b: null,
    c: 3,
  });
  expect(defaults).toEqual({ a: 1, b: 2 });
});

test('merging goes into plain records only and leaves the sources alone', () => {
  const date = new Date(0);
  const defaults = { style: { color: 'red', size: 1 }, list: [1, 2] };
  const given = { style: { size: 2, date }, list: [3] };
  const merged = deepMerge(defaults, given);
  expect(merged).toEqual({ style: { color: 'red', size: 2, date }, list: [3] });
  expect((merged.style as { date: Date }).date).toBe(date);
  expect(defaults.style).toEqual({ color: 'red', size: 1 });
});

test('a record from outside can not reach the prototype of all records', () => {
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
