import { HookSet } from './HookSet';

test('a set taken earlier stays as it was, and only a real change makes a new one', () => {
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
