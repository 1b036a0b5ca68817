// The bar with buttons that floats above a user's page.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import { SvgButton } from '@/components/buttons/SvgButton';
import { HeaderLeftIcon } from '@/components/header/HeaderBar';
import { RedDot } from '@/components/RedDot';
import { Touch } from '@/components/Touch';

interface Props {
  onBack(): void;
  children: ReactNode;
}

export const HomeTopBar = ({ onBack, children }: Props) => (
  <View style={[styles.bar, { top: GOD.APP_STATUSBAR_HEIGHT, height: GOD.APP_HEADERBAR_HEIGHT }]}>
    <Touch accessibilityLabel="返回" hitSlop={10} style={styles.back} onPress={onBack}>
      <HeaderLeftIcon color={tint.white} />
    </Touch>
    <View style={styles.buttons}>{children}</View>
  </View>
);

interface ButtonProps {
  title: string;
  color?: string;
  /** There is something that the user has not seen yet. */
  hasNews?: boolean;
  onPress(): void;
}

export const TopButton = ({ title, color, hasNews = false, onPress }: ButtonProps) => (
  <View>
    <SvgButton type={2} width={70} height={24} title={title} color={color} onPress={onPress} />
    {hasNews && <RedDot aria-label={`${title}有新消息`} style={styles.dot} />}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.apart,
    pointerEvents: 'box-none',
  },
  back: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: 'rgba(0,0,0,.35)',
  },
  buttons: { flexDirection: 'row', gap: 5 },
  dot: { top: -3, right: 0 },
});
