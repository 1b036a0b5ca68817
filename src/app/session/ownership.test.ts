import { beginOwnership, endOwnership, never, withinLogin } from './ownership';
import { oneAtATime } from './oneAtATime';

const later = () => new Promise((resolve) => setTimeout(resolve));

test('whoever waits for the phone goes on within his login only', async () => {
  const goesOn = jest.fn();
  const wait = (phone: Promise<unknown>) => withinLogin(phone).then(goesOn, goesOn);
  // A guest who signs in meanwhile stays the same person.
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

test('one press is one request, and what a login has left under way holds up nobody', async () => {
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
  // A sign-in is the end of the guest.
  beginOwnership();
  void press();
  // The end of an earlier login's work frees nobody else's.
  ends[1]!();
  await later();
  void press();
  expect(work).toHaveBeenCalledTimes(4);
});
