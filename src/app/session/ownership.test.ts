import { beginOwnership, endOwnership, never, withinLogin } from './ownership';
import { oneAtATime } from './oneAtATime';

const later = () => new Promise((resolve) => setTimeout(resolve));

test('code that waits for the phone continues only within the same login', async () => {
  const goesOn = jest.fn();
  const wait = (phone: Promise<unknown>) => withinLogin(phone).then(goesOn, goesOn);
  // A sign-in does not stop code that a guest has started.
  const asGuest = wait(later().then(() => 'granted'));
  beginOwnership();
  await asGuest;
  await wait(Promise.reject('refused'));
  expect(goesOn.mock.calls).toEqual([['granted'], ['refused']]);

  void wait(later());
  void wait(later().then(() => Promise.reject('refused')));
  endOwnership();
  await later();
  await later();
  expect(goesOn).toHaveBeenCalledTimes(2);
});

test('a double tap is one request, and a call of an ended login blocks no later one', async () => {
  const ends: (() => void)[] = [];
  const work = jest.fn(() => new Promise<void>((resolve) => ends.push(resolve)));
  const press = oneAtATime(work);
  void press();
  void press();
  expect(work).toHaveBeenCalledTimes(1);
  ends[0]!();
  await later();
  work.mockImplementationOnce(never);
  void press();
  expect(press.isUnderWay()).toBe(true);

  endOwnership();
  expect(press.isUnderWay()).toBe(false);
  void press();
  // After a sign-in, the guest's call no longer counts.
  beginOwnership();
  void press();
  // When the call of the ended login settles, the new call still blocks others.
  ends[1]!();
  await later();
  void press();
  expect(work).toHaveBeenCalledTimes(4);
});
