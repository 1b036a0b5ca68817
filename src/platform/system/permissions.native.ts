import { type Permission as AndroidName, PermissionsAndroid, Platform } from 'react-native';

import { isIos } from './device';
import type { Permission, Permissions, PermissionState } from './permissionTypes';

const { PERMISSIONS } = PermissionsAndroid;

const ANDROID_NAMES: Record<Permission, AndroidName> = {
  camera: PERMISSIONS.CAMERA,
  microphone: PERMISSIONS.RECORD_AUDIO,
  location: PERMISSIONS.ACCESS_FINE_LOCATION,
  album: PERMISSIONS.WRITE_EXTERNAL_STORAGE,
  files: PERMISSIONS.READ_EXTERNAL_STORAGE,
};

/** From these versions on, Android never grants the permission, and pictures can be chosen and saved without it. */
const NEEDLESS_SINCE: Partial<Record<Permission, number>> = {
  album: 30,
  files: 33,
};

const isNeedless = (permission: Permission) =>
  Number(Platform.Version) >= (NEEDLESS_SINCE[permission] ?? Infinity);

const android: Permissions = {
  async state(permission) {
    const isGranted =
      isNeedless(permission) || (await PermissionsAndroid.check(ANDROID_NAMES[permission]));
    return isGranted ? 'granted' : 'denied';
  },
  async request(list) {
    const needed = list.filter((permission) => !isNeedless(permission));
    const names = needed.map((permission) => ANDROID_NAMES[permission]);
    // Since Android 12 a request for the exact position alone is ignored.
    if (needed.includes('location')) names.push(PERMISSIONS.ACCESS_COARSE_LOCATION);
    const answers = await PermissionsAndroid.requestMultiple(names);
    return list.map((permission) => {
      if (!needed.includes(permission)) return 'granted';
      const answer = answers[ANDROID_NAMES[permission]];
      return answer === 'never_ask_again' ? 'blocked' : answer;
    });
  },
  async requestNotifications() {
    const ASKED_SINCE = 33;
    if (Number(Platform.Version) < ASKED_SINCE) return;
    await PermissionsAndroid.request(PERMISSIONS.POST_NOTIFICATIONS);
  },
};

interface Answer {
  granted: boolean;
  canAskAgain: boolean;
}

const stateOf = ({ granted, canAskAgain }: Answer): PermissionState => {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
};

interface Calls {
  get(): Promise<Answer>;
  request(): Promise<Answer>;
}

const granted = async (): Promise<Answer> => ({ granted: true, canAskAgain: true });

/** Imported when needed: Android builds leave out some of these modules, which would add services and permissions. */
const IOS_CALLS: Record<Permission, () => Promise<Calls>> = {
  async camera() {
    const { Camera } = await import('expo-camera');
    return { get: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync };
  },
  async microphone() {
    const { Camera } = await import('expo-camera');
    return {
      get: Camera.getMicrophonePermissionsAsync,
      request: Camera.requestMicrophonePermissionsAsync,
    };
  },
  async location() {
    const location = await import('expo-location');
    return {
      get: location.getForegroundPermissionsAsync,
      request: location.requestForegroundPermissionsAsync,
    };
  },
  async album() {
    const album = await import('expo-media-library');
    return {
      // Saving also works with access to selected photos, which counts as granted, or only for adding new ones.
      async get() {
        const all = await album.getPermissionsAsync();
        const onlyNew = true;
        return all.granted ? all : album.getPermissionsAsync(onlyNew);
      },
      request: () => album.requestPermissionsAsync(),
    };
  },
  files: async () => ({ get: granted, request: granted }),
};

const ios: Permissions = {
  async state(permission) {
    const { get } = await IOS_CALLS[permission]();
    return stateOf(await get());
  },
  async request(list) {
    const states: PermissionState[] = [];
    for (const permission of list) {
      const { request } = await IOS_CALLS[permission]();
      states.push(stateOf(await request()));
    }
    return states;
  },
  async requestNotifications() {
    const { requestPermissionsAsync } = await import('expo-notifications');
    await requestPermissionsAsync();
  },
};

export const permissions: Permissions = isIos ? ios : android;
