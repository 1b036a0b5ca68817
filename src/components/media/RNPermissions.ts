// The one place where the app asks for the user's leave. A refusal is told once, in the feature's words.
import { withinLogin } from '@/app/session/ownership';
import { isIos } from '@/platform/system/device';
import { forgive } from '@/platform/system/faults';
import { permissions } from '@/platform/system/permissions';
import type { Permission } from '@/platform/system/permissionTypes';

export interface PermissionOptions {
  /** Tells a refusal. */
  toast?: boolean;
  /** Tells a refusal, even without `toast`, when the system won't ask again. */
  openSetting?: boolean;
  /** What to tell: a text, or the key of one. */
  tips?: string;
}

const PICTURES = 'lang.system.rn_image_picker.permissionDenied.title';
const POSITION = 'lang.system.permission.local';
const STORAGE = 'lang.system.permission.store';
const SOUND = 'lang.system.permission.audio';

/** What follows is done for the user who was asked. */
const asker =
  (android: readonly Permission[], ios: readonly Permission[], tips: string) =>
  (toast = true, openSetting = false) =>
    withinLogin(RNPermissions.check(android, ios, { toast, openSetting, tips }));

export class RNPermissions {
  static readonly hasPhoto = asker(['album'], ['album'], PICTURES);
  static readonly hasCamera = asker(['camera'], ['camera'], PICTURES);
  static readonly hasLocation = asker(['location'], ['location'], POSITION);
  static readonly hasStorage = asker(['album', 'files', 'microphone'], [], STORAGE);
  static readonly hasAudio = asker(['microphone'], [], SOUND);
  static readonly hasMicrophone = asker([], ['microphone'], SOUND);

  /**
   * Asks for what is still missing of this platform's list; true when all of it is granted. A phone that can't be asked
   * has granted nothing.
   */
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
