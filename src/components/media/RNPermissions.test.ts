import '@/app/GOD';
import { permissions } from '@/platform/system/permissions';
import type { PermissionState } from '@/platform/system/permissionTypes';

import { AudioPlayer } from '../voice/AudioPlayer';
import { RNPermissions } from './RNPermissions';

const msg = jest.spyOn(GOD.fn, 'msg').mockReturnValue(undefined);
const request = jest.spyOn(permissions, 'request');
const PICTURES = 'lang.system.rn_image_picker.permissionDenied.title';
const POSITION = 'lang.system.permission.local';

function answer(known: PermissionState, asked: PermissionState[]) {
  jest.spyOn(permissions, 'state').mockResolvedValue(known);
  request.mockResolvedValue(asked);
}
beforeEach(() => jest.clearAllMocks());

test('permissions that are granted or not needed are not requested', async () => {
  answer('granted', []);
  expect(await RNPermissions.hasStorage()).toBe(true);
  answer('denied', ['denied']);
  expect(await RNPermissions.hasMicrophone()).toBe(true);
  expect(request).not.toHaveBeenCalled();
  expect(msg).not.toHaveBeenCalled();
});

test.each<[string, () => Promise<boolean>, PermissionState[], string | null]>([
  ['refused', () => RNPermissions.hasCamera(), ['denied'], PICTURES],
  ['silent', () => RNPermissions.hasCamera(false), ['denied'], null],
  [
    'one of several refused',
    () => RNPermissions.hasStorage(),
    ['granted', 'granted', 'denied'],
    'lang.system.permission.store',
  ],
  ['blocked', () => RNPermissions.hasLocation(false, true), ['blocked'], POSITION],
  [
    'recording',
    async () => (await AudioPlayer.startRecord(() => {})) !== '',
    ['denied'],
    'lang.system.permission.audio',
  ],
  ['not blocked', () => RNPermissions.hasLocation(false, true), ['denied'], null],
])('%s', async (_case, has, asked, message) => {
  answer('denied', asked);
  expect(await has()).toBe(false);
  expect(request).toHaveBeenCalledTimes(1);
  expect(msg.mock.calls).toEqual(message ? [[message, 'info']] : []);
});
