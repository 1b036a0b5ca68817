import AsyncStorage from '@react-native-async-storage/async-storage';

import type { TextStorage } from '../types';

export const storage: TextStorage = {
  get: (key) => AsyncStorage.getItem(key),
  set: (key, text) => AsyncStorage.setItem(key, text),
  remove: (key) => AsyncStorage.removeItem(key),
  keys: () => AsyncStorage.getAllKeys(),
  // Only this run of the app can change the storage.
  onForeignChange() {},
};
