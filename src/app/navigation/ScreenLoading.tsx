// Stands in for a screen whose code is still on its way or did not come: the user can leave it like any other.
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { tint } from '../look';
import { Touch } from '@/components/Touch';

import { leavePage, type ScreenNavigation } from '../screen';
import { LoadFailure } from './LoadFailure';

/** In ms. Most code comes sooner, and a sign that is gone at once would only flicker. */
const SPINNER_DELAY = 300;

interface Props {
  navigation: ScreenNavigation;
  /** The code did not come, or the screen broke while it drew. */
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
  // The header of the screens would bring all icons into the app's first load.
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
