import * as SplashScreen from 'expo-splash-screen';
import { useSyncExternalStore } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { createListeners } from '../listeners';
import { forgive } from './faults';

SplashScreen.preventAutoHideAsync().catch(forgive('splash screen'));

const listeners = createListeners<[]>();
/** The system's splash screen can't be shown a second time, so the app then shows its own. */
let isShownAgain = false;

function setShownAgain(value: boolean) {
  isShownAgain = value;
  listeners.emit();
}

export const splash = {
  show: () => setShownAgain(true),
  hide() {
    SplashScreen.hideAsync().catch(forgive('splash screen'));
    setShownAgain(false);
  },
};

export function SplashLayer() {
  const isShown = useSyncExternalStore(listeners.add, () => isShownAgain);
  if (!isShown) return null;
  return (
    <View style={styles.layer}>
      <Image source={require('../../assets/images/splash.png')} style={styles.logo} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#fff',
  },
  // The same size as on the system's splash screen.
  logo: { width: 144, height: 144 },
});
