// The head of both login screens: the app's mark over a green sky.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Icon } from '@/components/icon';
import { LinearGradient } from '@/platform/LinearGradient';

const SKY = 300;

export function LoginBackground() {
  const { start, end } = GOD.Theme;
  return (
    <View style={styles.sky}>
      <LinearGradient
        colors={[start, end, '#f5f7f9']}
        locations={[0, 0.45, 1]}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.orb, styles.farOrb]} />
      <View style={styles.orb} />
    </View>
  );
}

export function Brand({ children }: { children?: ReactNode }) {
  const { start, end } = GOD.Theme;
  return (
    <View style={styles.brand}>
      <LinearGradient colors={[start, end]} style={styles.tile}>
        <Icon name="icon-diy-logo" size={34} color="#ffffff" />
      </LinearGradient>
      <View style={styles.words}>
        <Text style={styles.name}>Orbelle</Text>
        <Text style={styles.slogan}>人工智能 无限可能</Text>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  sky: { position: 'absolute', top: 0, left: 0, right: 0, height: SKY, overflow: 'hidden' },
  orb: {
    position: 'absolute',
    top: -70,
    right: -50,
    width: 220,
    height: 220,
    borderRadius: 110,
    backgroundColor: 'rgba(255,255,255,.12)',
  },
  farOrb: { top: 60, right: 120, width: 90, height: 90, borderRadius: 45 },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 24 },
  tile: {
    width: 56,
    height: 56,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 6px 16px rgba(0,80,40,.25)',
  },
  words: { flex: 1 },
  name: { fontSize: 24, fontWeight: '700', color: '#fff' },
  slogan: { marginTop: 2, fontSize: 13, color: 'rgba(255,255,255,.9)' },
});
