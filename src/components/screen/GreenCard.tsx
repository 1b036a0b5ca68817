// The card on which the user's money stands.
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import { Icon } from '../icon';

export function GreenCard({ children }: { children: ReactNode }) {
  const { start, end } = GOD.Theme;
  return (
    <LinearGradient
      colors={[start, end]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={styles.card}
    >
      {[styles.mark, styles.farMark].map((place, index) => (
        <Icon key={index} name="icon-diy-logo" size={130} color={tint.white} style={place} />
      ))}
      {children}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 12, overflow: 'hidden' },
  mark: { position: 'absolute', right: -24, top: -38, opacity: 0.12 },
  farMark: { position: 'absolute', left: -50, bottom: -70, opacity: 0.08 },
});
