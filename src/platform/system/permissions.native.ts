import { Camera } from 'expo-camera';
import * as Album from 'expo-media-library';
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

/** From these versions on Android never grants them, and pictures can be picked and saved without. */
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
    // Since version 12 a request for the exact position alone is ignored.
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
  accessPrivileges?: 'all' | 'limited' | 'none';
}

const stateOf = ({ granted, canAskAgain, accessPrivileges }: Answer): PermissionState => {
  if (accessPrivileges === 'limited') return 'limited';
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
};

const granted = async (): Promise<Answer> => ({ granted: true, canAskAgain: true });

/** The builds for Android come without these two, which would bring services and rights of their own. */
const loadLocation = () => import('expo-location');
const loadNotifications = () => import('expo-notifications');

const IOS_CALLS: Record<Permission, { get(): Promise<Answer>; request(): Promise<Answer> }> = {
  camera: { get: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync },
  microphone: {
    get: Camera.getMicrophonePermissionsAsync,
    request: Camera.requestMicrophonePermissionsAsync,
  },
  location: {
    get: async () => (await loadLocation()).getForegroundPermissionsAsync(),
    request: async () => (await loadLocation()).requestForegroundPermissionsAsync(),
  },
  album: {
    get: () => Album.getPermissionsAsync(),
    request: () => Album.requestPermissionsAsync(),
  },
  files: { get: granted, request: granted },
};

const ios: Permissions = {
  state: async (permission) => stateOf(await IOS_CALLS[permission].get()),
  async request(list) {
    const states: PermissionState[] = [];
    for (const permission of list) states.push(stateOf(await IOS_CALLS[permission].request()));
    return states;
  },
  async requestNotifications() {
    await (await loadNotifications()).requestPermissionsAsync();
  },
};

export const permissions: Permissions = isIos ? ios : android;
