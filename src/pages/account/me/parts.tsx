// What both me pages are made of.
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import type { ScreenNavigation } from '@/app/screen';
import { Icon, type IconProps } from '@/components/icon';

import type { Headline } from '../accountSummary';
import { Ticker } from './Ticker';

/** Opens a route for a signed-in user only; others are led to the login. */
export const openForUser = (navigation: ScreenNavigation, route: string, params?: object) => {
  if (GOD.fn.isLogin()) navigation.navigate(route, params);
};

export interface MenuEntry {
  label: string;
  icon: string;
  onPress(): void;
}

/** Four cells a row. */
export function MenuGrid({ entries }: { entries: MenuEntry[] }) {
  return (
    <View style={styles.grid}>
      {entries.map(({ label, icon, onPress }) => (
        <Pressable
          key={label}
          accessibilityRole="button"
          onPress={onPress}
          style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
        >
          <Icon name={icon} size={34} />
          <Text style={styles.cellText}>{label}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const NEWS_COLORS = ['#01A7BB', '#40BDCC', '#54C3D1'];

export function NewsRow({
  headlines,
  navigation,
}: {
  headlines: Headline[];
  navigation: ScreenNavigation;
}) {
  const open = (index: number) => {
    const number = headlines[index]?.number;
    if (number) navigation.navigate('NewsDetail', { number });
  };
  return (
    <View style={[styles.card, styles.news]}>
      <Icon name="icon-notice11" size={20} color={NEWS_COLORS} />
      <Ticker
        lines={headlines.map(({ title = '' }) => title)}
        width={GOD.WIN_WIDTH - 100}
        onPress={open}
      />
      <Pressable accessibilityLabel="更多新闻" onPress={() => navigation.navigate('News')}>
        <Icon name="icon-moreandroid" size={20} color="#8a8f99" />
      </Pressable>
    </View>
  );
}

interface CardProps {
  title: string;
  text?: string;
  /** A picture behind the words. */
  picture?: Partial<IconProps> & { name: string };
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onPress(): void;
}

export function LinkCard({ title, text, picture, style, children, onPress }: CardProps) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, styles.link, style, pressed && styles.pressed]}
    >
      {picture && <Icon style={styles.picture} {...picture} />}
      <View style={styles.linkTitle}>
        <Text style={styles.title}>{title}</Text>
        <Icon name="icon-right" size={12} color="#8a8f99" />
      </View>
      {text && (
        <Text numberOfLines={2} style={styles.text}>
          {text}
        </Text>
      )}
      {children}
    </Pressable>
  );
}

/** The app's mark, faint behind the page. */
export const Watermark = () => (
  <View style={[styles.watermark, { bottom: 60 + GOD.SAFE_INSETS.bottom }]}>
    <Icon name="icon-diy-logo" size={54} />
  </View>
);

export const cardGap = 12;

const styles = StyleSheet.create({
  card: { borderRadius: 12, backgroundColor: '#fff', overflow: 'hidden' },
  pressed: { backgroundColor: '#f6f6f6' },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: '#fff',
  },
  cell: { width: '25%', alignItems: 'center', gap: 8, paddingVertical: 12, borderRadius: 8 },
  cellText: { fontSize: 12, color: '#1f2329' },
  news: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  link: { flex: 1, padding: 14, gap: 6 },
  linkTitle: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { fontSize: 15, fontWeight: '600', color: '#1f2329' },
  text: { fontSize: 12, color: '#8a8f99' },
  picture: { position: 'absolute', right: 6, bottom: 6 },
  watermark: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    opacity: 0.1,
    pointerEvents: 'none',
  },
});
