// Requests permissions from the user. After a refusal, one message asks the user to allow the access.
import { withinLogin } from '@/app/session/ownership';
import { isIos } from '@/platform/system/device';
import { forgive } from '@/platform/system/faults';
import { permissions } from '@/platform/system/permissions';
import type { Permission } from '@/platform/system/permissionTypes';

export interface PermissionOptions {
  /** Shows `tips` after a refusal. */
  toast?: boolean;
  /** Shows `tips`, also without `toast`, if the system will not ask the user again. */
  openSetting?: boolean;
  /** A text or its key. */
  tips?: string;
}

export const PICTURES_REFUSED = 'lang.system.rn_image_picker.permissionDenied.title';
const POSITION = 'lang.system.permission.local';
const STORAGE = 'lang.system.permission.store';
const SOUND = 'lang.system.permission.audio';

/** `withinLogin`: callers must not go on after a sign-out. */
const createCheck =
  (android: readonly Permission[], ios: readonly Permission[], tips: string) =>
  (toast = true, openSetting = false) =>
    withinLogin(RNPermissions.check(android, ios, { toast, openSetting, tips }));

export class RNPermissions {
  static readonly hasPhoto = createCheck(['album'], ['album'], PICTURES_REFUSED);
  static readonly hasCamera = createCheck(['camera'], ['camera'], PICTURES_REFUSED);
  static readonly hasLocation = createCheck(['location'], ['location'], POSITION);
  static readonly hasStorage = createCheck(['album', 'files', 'microphone'], [], STORAGE);
  static readonly hasAudio = createCheck(['microphone'], [], SOUND);
  static readonly hasMicrophone = createCheck([], ['microphone'], SOUND);

  /** Requests the missing permissions of this platform. Returns true if all are granted, false also after an error. */
  static check(
    android: readonly Permission[],
    ios: readonly Permission[],
    options: PermissionOptions = { toast: true },
  ) {
    return ask(isIos ? ios : android, options).catch((fault) => {
      forgive('permissions')(fault);
      return false;
    });
  }

  static hasPostNotifications() {
    permissions.requestNotifications().catch(forgive('notifications'));
  }
}

async function ask(
  list: readonly Permission[],
  { toast, openSetting, tips = '' }: PermissionOptions,
) {
  const states = await Promise.all(list.map((permission) => permissions.state(permission)));
  const missing = list.filter((_, index) => states[index] !== 'granted');
  if (!missing.length) return true;

  const answers = await permissions.request(missing);
  if (answers.every((answer) => answer === 'granted')) return true;
  if (toast || (openSetting && answers.includes('blocked'))) GOD.fn.msg(tips, 'info');
  return false;
}
