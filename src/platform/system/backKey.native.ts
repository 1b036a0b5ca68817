import { BackHandler } from 'react-native';

export const isWatchedByNavigation = true;

export const backKey = {
  add: (handler: () => boolean | null | undefined) =>
    BackHandler.addEventListener('hardwareBackPress', handler),
  exitApp: () => BackHandler.exitApp(),
};
