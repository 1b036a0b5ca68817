// A browser asks the user when camera, microphone or position are first used. Files need no permission: the user chooses
// them in a dialog.
import type { Permission, Permissions, PermissionState } from './permissionTypes';

const BROWSER_NAMES: Partial<Record<Permission, string>> = {
  camera: 'camera',
  microphone: 'microphone',
  location: 'geolocation',
};

async function state(permission: Permission): Promise<PermissionState> {
  const name = BROWSER_NAMES[permission];
  if (!name) return 'granted';
  try {
    const status = await navigator.permissions.query({ name: name as PermissionName });
    return status.state === 'denied'
      ? 'blocked'
      : status.state === 'granted'
        ? 'granted'
        : 'denied';
  } catch {
    // Some browsers do not report the state.
    return 'denied';
  }
}

const isPositionAllowed = () =>
  new Promise<boolean>((resolve) => {
    const REFUSED = 1;
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      ({ code }) => resolve(code !== REFUSED),
    );
  });

async function isMediaAllowed(kind: 'audio' | 'video') {
  const stream = await navigator.mediaDevices.getUserMedia({ [kind]: true });
  stream.getTracks().forEach((track) => track.stop());
  return true;
}

async function ask(permission: Permission): Promise<PermissionState> {
  if (!BROWSER_NAMES[permission]) return 'granted';
  try {
    const isAllowed = await (permission === 'location'
      ? isPositionAllowed()
      : isMediaAllowed(permission === 'camera' ? 'video' : 'audio'));
    if (isAllowed) return 'granted';
  } catch {
    // The user has refused, or there is no such device.
  }
  return (await state(permission)) === 'blocked' ? 'blocked' : 'denied';
}

export const permissions: Permissions = {
  state,
  async request(list) {
    const states: PermissionState[] = [];
    for (const permission of list) states.push(await ask(permission));
    return states;
  },
  async requestNotifications() {
    if (typeof Notification !== 'undefined') await Notification.requestPermission();
  },
};
