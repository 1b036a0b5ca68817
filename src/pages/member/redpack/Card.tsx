// A white card with a title, for the activity's page.
import type { ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

interface Props {
  title: string;
  onLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

export const Card = ({ title, onLayout, children }: Props) => (
  <View style={styles.card} onLayout={onLayout}>
    <View style={styles.head}>
      <View style={styles.mark} />
      <Text style={styles.title}>{title}</Text>
      <View style={styles.mark} />
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginTop: space.apart,
    marginHorizontal: space.apart,
    padding: space.near,
    borderRadius: 16,
    backgroundColor: tint.white,
  },
  head: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
  },
  mark: {
    width: 7,
    height: 7,
    borderRadius: 1,
    backgroundColor: '#ffb23e',
    transform: [{ rotate: '45deg' }],
  },
  title: { fontFamily: 'AlimamaShuHeiTi', fontSize: 20, color: '#b3131f' },
});
