// Lies over a page that has just taken the place of another: the second tap of a double tap is meant for nothing on it.
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DOUBLE_TAP } from '@/platform/overlay/layers';

/** Another key begins anew. */
export function TapHold() {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), DOUBLE_TAP);
    return () => clearTimeout(timer);
  }, []);
  return !isOver && <View style={styles.hold} />;
}

/** Above the header too, whose arrow leads from page to page. */
const styles = StyleSheet.create({ hold: { ...StyleSheet.absoluteFill, zIndex: 11 } });
