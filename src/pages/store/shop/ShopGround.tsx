// The picture behind the top of a shop's pages: evening light, which fades into the page.
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

const TONES = {
  /** Under white texts. */
  warm: ['#d23b3a', '#e4524a', '#f08562', '#f8c9b4', tint.page],
  /** Under dark ones. */
  pale: ['#ffcfbd', '#ffdccd', '#fbe4da', '#f5e9e4', tint.page],
} as const;
const STOPS = [0, 0.3, 0.55, 0.8, 1] as const;
const HEIGHT = 380;

/** So far up a page has moved when its header no longer stands over the picture alone. */
export const SHADE_FROM = 20;

interface Props {
  tone?: keyof typeof TONES;
}

export const ShopGround = ({ tone = 'warm' }: Props) => (
  <View style={styles.ground}>
    <LinearGradient colors={TONES[tone]} locations={STOPS} style={StyleSheet.absoluteFill} />
    <View style={[styles.sun, styles.farSun]} />
    <View style={styles.sun} />
  </View>
);

/** What scrolls below a header that has the picture behind it: the picture goes on here, and moves along. */
export const ShopTop = ({ tone, children }: Props & { children: ReactNode }) => (
  <View style={styles.top}>
    <View style={[styles.rest, { top: -GOD.APP_TOP_HEIGHT }]}>
      <ShopGround tone={tone} />
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  ground: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  sun: {
    position: 'absolute',
    top: -90,
    right: -60,
    width: 240,
    height: 240,
    borderRadius: 120,
    backgroundColor: 'rgba(255,255,255,.09)',
  },
  farSun: { top: -150, right: -130, width: 400, height: 400, borderRadius: 200 },
  top: { overflow: 'hidden', backgroundColor: tint.page },
  rest: { position: 'absolute', left: 0, right: 0, height: HEIGHT },
});
