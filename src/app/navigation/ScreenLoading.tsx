// Shown while a screen's code loads or after it has failed to load. The user can go back as on any other screen.
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { tint } from '../look';
import { Touch } from '@/components/Touch';

import { leavePage, type ScreenNavigation } from '../screen';
import { LoadFailure } from './LoadFailure';

/** In ms. Most code loads faster, and the spinner would only flicker. */
const SPINNER_DELAY = 300;

interface Props {
  navigation: ScreenNavigation;
  /** Given if the code has not loaded, or if the screen has failed to render. */
  onRetry?(): void;
}

export function ScreenLoading({ navigation, onRetry }: Props) {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setLong, SPINNER_DELAY, true);
    return () => clearTimeout(timer);
  }, []);

  if (!isLong && !onRetry) return null;
  return (
    <View style={styles.page}>
      {navigation.getState().type === 'stack' && (
        <Touch
          accessibilityLabel="返回"
          style={[
            styles.back,
            { marginTop: GOD.APP_STATUSBAR_HEIGHT, height: GOD.APP_HEADERBAR_HEIGHT },
          ]}
          onPress={() => leavePage(navigation)}
        >
          <View style={styles.arrow} />
        </Touch>
      )}
      {onRetry ? (
        <LoadFailure onRetry={onRetry} />
      ) : (
        <View style={styles.middle}>
          <ActivityIndicator size="large" color={tint.hint} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // The usual header would add all icons to the app's first load.
  back: { width: 80, justifyContent: 'center', paddingLeft: 18 },
  arrow: {
    width: 11,
    height: 11,
    borderLeftWidth: 2,
    borderBottomWidth: 2,
    borderColor: tint.ink,
    transform: [{ rotate: '45deg' }],
  },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
