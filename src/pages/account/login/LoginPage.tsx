// The layout of both login screens: the app's logo on a green background, and a card for the form.
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { FormScroll } from '@/components/form/FormScroll';
import { Icon } from '@/components/icon';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

const PAGE = tint.panel;

interface Props {
  header: ReactElement;
  onSubmit(): void;
  children: ReactNode;
}

export function LoginPage({ header, onSubmit, children }: Props) {
  const { start, end } = GOD.Theme;
  return (
    <View style={styles.page}>
      <View style={styles.sky}>
        <LinearGradient
          colors={[start, end, PAGE]}
          locations={[0, 0.45, 1]}
          style={StyleSheet.absoluteFill}
        />
        <View style={styles.moon} />
        <View style={[styles.moon, styles.farMoon]} />
      </View>
      {header}
      <FormScroll contentContainerStyle={styles.content} onSubmit={onSubmit}>
        <View style={styles.brand}>
          <LinearGradient colors={[start, end]} style={styles.tile}>
            <Icon name="icon-diy-logo" size={34} color={tint.white} />
          </LinearGradient>
          <View>
            <Text style={styles.name}>Orbelle</Text>
            <Text style={styles.slogan}>人工智能 无限可能</Text>
          </View>
        </View>
        <View style={styles.card}>{children}</View>
      </FormScroll>
    </View>
  );
}

export const LoginTitle = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.titles}>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.below}>{children}</Text>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: PAGE },
  sky: { position: 'absolute', top: 0, left: 0, right: 0, height: 300, overflow: 'hidden' },
  moon: {
    position: 'absolute',
    top: -70,
    right: -50,
    width: 220,
    height: 220,
    borderRadius: 110,
    backgroundColor: 'rgba(255,255,255,.12)',
  },
  farMoon: { top: 60, right: 120, width: 90, height: 90, borderRadius: 45 },
  content: { paddingHorizontal: 20, paddingBottom: 40 },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 24 },
  tile: {
    width: 56,
    height: 56,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 6px 16px rgba(0,80,40,.25)',
  },
  name: { fontSize: 24, fontWeight: '700', color: tint.white },
  slogan: { marginTop: 2, fontSize: 13, color: 'rgba(255,255,255,.9)' },
  card: { gap: 26, padding: 20, borderRadius: 16, backgroundColor: tint.white },
  titles: { flexGrow: 1, flexShrink: 1 },
  title: { fontSize: 22, fontWeight: '700', color: tint.ink },
  below: { marginTop: 6, fontSize: 13, color: tint.faint },
});
