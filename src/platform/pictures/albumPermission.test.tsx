import { permissions } from '../system/permissions';

const mockGet = jest.fn();
jest.mock('expo-media-library', () => ({ getPermissionsAsync: mockGet }));
jest.mock('../system/device', () => ({ isIos: true }));

const REFUSED = { granted: false, canAskAgain: false, accessPrivileges: 'none' };
const SOME = { granted: true, canAskAgain: true, accessPrivileges: 'limited' };
const ALL = { ...SOME, accessPrivileges: 'all' };

/** iPhones have one access to existing photos, and another one for adding new ones. */
const stateWith = (toExisting: object, toNew: object) => {
  mockGet.mockImplementation(async (onlyNew = false) => (onlyNew ? toNew : toExisting));
  return permissions.state('album');
};

test('an iPhone can save pictures without access to all photos', async () => {
  expect(await stateWith(SOME, ALL)).toBe('granted');
  expect(await stateWith(REFUSED, ALL)).toBe('granted');
  expect(await stateWith(REFUSED, REFUSED)).toBe('blocked');
});
