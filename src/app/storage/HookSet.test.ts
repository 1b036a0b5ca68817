import { HookSet } from './HookSet';

test('only a real change creates a new set, and the earlier one stays unchanged', () => {
  const ticked = new HookSet(['a', 'b']);
  const before = ticked.set;
  ticked.add('a');
  ticked.remove('c');
  expect(ticked.set).toBe(before);

  ticked.remove('a');
  ticked.add('c');
  ticked.add('a');
  expect([...ticked.set]).toEqual(['b', 'c', 'a']);
  expect([...before]).toEqual(['a', 'b']);

  expect([...ticked.reset()]).toEqual(['a', 'b']);
  expect(ticked.set).not.toBe(before);
});
