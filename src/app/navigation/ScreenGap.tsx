// Stands in for a screen whose code is still on its way or did not come: the user can leave it like any other.
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { HeaderBar } from '@/components/header/HeaderBar';

import type { ScreenNavigation } from '../screen';
import { LoadFailure } from './LoadFailure';

/** In ms. Most code comes sooner, and a sign that is gone at once would only flicker. */
const PATIENCE = 300;

interface Props {
  navigation: ScreenNavigation;
  /** The code did not come, or the screen broke while it drew. */
  onRetry?(): void;
}

export function ScreenGap({ navigation, onRetry }: Props) {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setLong, PATIENCE, true);
    return () => clearTimeout(timer);
  }, []);

  if (!isLong && !onRetry) return null;
  return (
    <View style={styles.page}>
      {navigation.getState().type === 'stack' && (
        <HeaderBar theme="transparent" navigation={navigation} />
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
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
