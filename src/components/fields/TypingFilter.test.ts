import { TypingFilter } from './TypingFilter';

/**
 * Types keys into a field. "<" deletes, "[" and "]" move the caret to the start and to the end, "-" moves it one to the
 * left, "*" selects all, "|" leaves the field.
 */
function type(keys: Iterable<string>, rule: string, text = '') {
  const filter = new TypingFilter();
  let value = text;
  let start = value.length;
  let end = start;
  const write = (key: string, from = start) => {
    const typed = value.slice(0, from) + key + value.slice(end);
    const shown = String(filter.read(typed, value, rule, { start, end }));
    start = end = shown === typed ? from + key.length : shown.length;
    value = shown;
  };
  const actions: Record<string, () => void> = {
    '[': () => (start = end = 0),
    ']': () => (start = end = value.length),
    '-': () => (start = end = end - 1),
    '*': () => ([start, end] = [0, value.length]),
    '|': filter.leave,
    '<': () => write('', start === end ? start - 1 : start),
  };
  for (const key of keys) {
    if (actions[key]) actions[key]();
    else write(key);
  }
  return value;
}

test.each([
  ['49.90', '49'],
  ['49。90', '49'],
  ['49,90', '49'],
  ['49.9<5', '45'],
  ['49.|9', '499'],
  // One digit before the point, and one after it.
  ['49.[1]9', '149'],
  ['4990--.5', '49'],
  ['49.*4', '4'],
  ['.5', '0'],
  ['.5<5', '5'],
])('typing %s gives %s whole yuan', (keys, amount) => {
  expect(type(keys, 'money-0')).toBe(amount);
});

test('a pasted or given decimal point counts like a typed one', () => {
  expect(type(['49.90', '5'], 'money-0')).toBe('49');
  expect(type(['49.90', '*', '4990'], 'money-0')).toBe('4990');
  expect(type('<9', 'money-0', '68.50')).toBe('68');
});

test.each([
  ['.5', '0.5'],
  ['49.905', '49.90'],
  ['12块5', '12.5'],
  // The new amount does not keep the decimals of the old one.
  ['2.5--<30', '30'],
])('typing %s gives %s yuan', (keys, amount) => {
  expect(type(keys, 'money-2')).toBe(amount);
});
