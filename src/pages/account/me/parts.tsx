// The shared parts of the two me pages.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { Target } from '@/app/routes';
import type { ScreenNavigation } from '@/app/screen';
import { Carousel } from '@/components/Carousel';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon, type IconProps } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { ScreenGlow } from '@/components/screen/ScreenGlow';
import { PullScroll } from '@/components/screen/PullScroll';
import { Touch } from '@/components/Touch';

import type { Headline } from '../accountSummary';

/** Opens a route, or the login for guests. */
export const openForUser = (navigation: ScreenNavigation, ...target: Target) => {
  if (GOD.fn.isLogin()) navigation.navigate(...target);
};

interface PageProps {
  navigation: ScreenNavigation;
  picture: ReactNode;
  name: string;
  /** The line below the name. */
  about: string;
  newsIcon: string;
  settingIcon: string;
  isLoaded: boolean;
  onRefresh(): Promise<unknown>;
  children: ReactNode;
}

export function MePage(props: PageProps) {
  const { navigation, picture, name, about, newsIcon, settingIcon, children } = props;
  const { isLoaded, onRefresh } = props;
  const button = (icon: string, label: string, ...target: Target) => (
    <Icon
      name={icon}
      size={22}
      wrapSize={40}
      color={tint.ink}
      onPress={() => navigation.navigate(...target)}
      touchArgs={{ accessibilityLabel: label }}
    />
  );
  return (
    <View style={styles.page}>
      <ScreenGlow />
      <View style={styles.watermark}>
        <Icon name="icon-diy-logo" size={54} />
      </View>
      <HeaderBar
        theme="transparent"
        barFlex={[7, 0, 3]}
        leftOnPress={() => navigation.navigate('PersonalSet')}
        leftBar={
          <View style={styles.profile}>
            {picture}
            <View style={styles.shrink}>
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
              <Text numberOfLines={1} style={styles.about}>
                {about}
              </Text>
            </View>
          </View>
        }
        rightBar={
          <View style={styles.buttons}>
            {button(newsIcon, '新闻公告', 'News')}
            {button(settingIcon, '账户设置', 'Setting')}
          </View>
        }
      />
      <PullScroll onRefresh={onRefresh} contentContainerStyle={styles.content}>
        {!isLoaded && <FirstLoad load={onRefresh} style={styles.missing} />}
        {children}
      </PullScroll>
    </View>
  );
}

export interface MenuEntry {
  label: string;
  icon: string;
  onPress(): void;
}

/** Four cells a row. */
export const MenuGrid = ({ entries }: { entries: MenuEntry[] }) => (
  <View style={styles.grid}>
    {entries.map(({ label, icon, onPress }) => (
      <Touch key={label} onPress={onPress} style={styles.cell}>
        <Icon name={icon} size={34} />
        <Text style={styles.cellText}>{label}</Text>
      </Touch>
    ))}
  </View>
);

const NEWS_COLORS = ['#01A7BB', '#40BDCC', '#54C3D1'];
const HEADLINE = 30;

interface NewsProps {
  headlines: Headline[];
  navigation: ScreenNavigation;
}

export const NewsRow = ({ headlines, navigation }: NewsProps) => (
  <View style={[styles.card, styles.news]}>
    <Icon name="icon-notice11" size={20} color={NEWS_COLORS} />
    <View style={styles.headlines}>
      <Carousel
        isVertical
        height={HEADLINE}
        items={headlines}
        renderItem={({ title, number }) => (
          <Touch onPress={() => number && navigation.navigate('NewsDetail', { number })}>
            <Text numberOfLines={1} style={styles.headline}>
              {title}
            </Text>
          </Touch>
        )}
      />
    </View>
    <Icon
      name="icon-moreandroid"
      size={20}
      color={tint.faint}
      onPress={() => navigation.navigate('News')}
      touchArgs={{ accessibilityLabel: '更多新闻', hitSlop: 12 }}
    />
  </View>
);

/** One tall card beside two small ones. */
export const CardColumns = ({ tall, children }: { tall: ReactNode; children: ReactNode }) => (
  <View style={styles.columns}>
    <View style={styles.column}>{tall}</View>
    <View style={styles.column}>{children}</View>
  </View>
);

interface CardProps {
  title: string;
  text?: string;
  /** A picture behind the text. */
  picture?: IconProps;
  children?: ReactNode;
  onPress(): void;
}

export const LinkCard = ({ title, text, picture, children, onPress }: CardProps) => (
  <Touch onPress={onPress} style={[styles.card, styles.link]}>
    {picture && <Icon style={styles.picture} {...picture} />}
    <View style={styles.linkTitle}>
      <Text style={styles.title}>{title}</Text>
      <Icon name="icon-right" size={12} color={tint.faint} />
    </View>
    {text && (
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    )}
    {children}
  </Touch>
);

const GAP = 12;

const styles = StyleSheet.create({
  page: { flex: 1 },
  watermark: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 10,
    alignItems: 'center',
    opacity: 0.1,
    pointerEvents: 'none',
  },
  profile: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 10 },
  shrink: { flexShrink: 1 },
  name: { fontSize: 16, fontWeight: '600', color: tint.ink },
  about: { fontSize: 11, color: tint.soft },
  buttons: { flexDirection: 'row', marginRight: -9 },
  content: { padding: GAP, gap: GAP },
  /** Cancels the gap between the parts, so that `FirstLoad` takes no space while it shows nothing. */
  missing: { marginBottom: -GAP },
  card: { borderRadius: 12, backgroundColor: tint.white, overflow: 'hidden' },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingVertical: space.near,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  cell: {
    width: '25%',
    alignItems: 'center',
    gap: space.near,
    paddingVertical: space.apart,
    borderRadius: 8,
  },
  cellText: { fontSize: 12, color: tint.ink },
  news: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: space.apart,
    paddingVertical: space.near,
  },
  headlines: { flex: 1 },
  headline: { height: HEADLINE, lineHeight: HEADLINE, fontSize: 13, color: '#3c4a5e' },
  columns: { flexDirection: 'row', gap: GAP },
  column: { flex: 1, gap: GAP },
  link: { flexGrow: 1, minHeight: 104, padding: 14, gap: 6 },
  linkTitle: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  title: { fontSize: 15, fontWeight: '600', color: tint.ink },
  text: { fontSize: 12, color: tint.faint },
  picture: { position: 'absolute', zIndex: -1, right: 8, bottom: 0 },
});
