// The red card for a merchant's figures.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { Icon } from '@/components/icon';
import { fittingFigures } from '@/components/pay/figures';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

interface CardProps {
  title: string;
  /** A small button beside the title. */
  tag?: string;
  onTag?(): void;
  children: ReactNode;
}

export const OfficeCard = ({ title, tag, onTag, children }: CardProps) => (
  <LinearGradient
    colors={['#f0726a', goodsTint.red]}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 1 }}
    style={styles.card}
  >
    <Icon name="icon-diy-bg" size={204} style={styles.decoration} />
    <Touch style={styles.head} onPress={onTag}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {tag !== undefined && (
        <LinearGradient colors={['#ffe7a8', '#ffc94a']} style={styles.tag}>
          <Text style={styles.tagText}>{tag}</Text>
        </LinearGradient>
      )}
    </Touch>
    {children}
  </LinearGradient>
);

export type Figure = readonly [label: string, value: string];

interface FiguresProps {
  figures: readonly Figure[];
  /** Width of one figure in the narrowest window. */
  room?: number;
  isDark?: boolean;
  onPress?(): void;
}

export const Figures = ({ figures, room = 84, isDark, onPress }: FiguresProps) => (
  <View style={styles.figures}>
    {figures.map(([label, value]) => (
      <Touch key={label} style={styles.figure} onPress={onPress}>
        <Text style={[styles.label, isDark && styles.faint]}>{label}</Text>
        <Text
          numberOfLines={1}
          style={[styles.value, fittingFigures(value, 18, room), isDark && styles.dark]}
        >
          {value}
        </Text>
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.edge, padding: space.edge, borderRadius: 12, overflow: 'hidden' },
  decoration: { position: 'absolute', top: -70, left: -60 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  title: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: tint.white },
  tag: { paddingHorizontal: 10, borderRadius: 11 },
  tagText: { fontSize: 12, lineHeight: 22, color: '#7a4a00' },
  figures: { flexDirection: 'row', gap: space.near },
  /** Keeps the values on one line, however long the labels are. */
  figure: { flex: 1, alignItems: 'center', justifyContent: 'space-between', gap: space.tight },
  value: { color: tint.white, lineHeight: 26 },
  dark: { color: tint.ink },
  label: {
    textAlign: 'center',
    fontSize: 12,
    lineHeight: 16,
    color: 'rgba(255,255,255,.85)',
  },
  faint: { fontSize: 11, color: tint.faint },
});
