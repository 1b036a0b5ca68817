// The pictures of the morning check-in: the sunrise, the animated scene, and the banner.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { useFocused } from '@/app/useFocused';
import { LottieView } from '@/platform/drawing/LottieView';
import { SvgView } from '@/platform/drawing/SvgView';
import { useWindowSize } from '@/platform/layout/window';

import { morning } from './morning';

const cloud = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M0 40a20 20 0 0 1 4-39 30 30 0 0 1 54-8 24 24 0 0 1 36 14 17 17 0 0 1 2 33z"/>`;

/** Fills any window from its top. */
const SKY =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 390 844" preserveAspectRatio="xMidYMin slice">' +
  '<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#f0573c"/>' +
  '<stop offset=".3" stop-color="#ff9a4d"/><stop offset=".55" stop-color="#ffb765"/><stop offset="1" stop-color="#ff6f25"/></linearGradient></defs>' +
  '<rect width="390" height="844" fill="url(#sky)"/>' +
  `<g fill="#fff" fill-opacity=".16">${cloud(-30, 92, 1)}${cloud(290, 70, 0.7)}${cloud(150, 60, 0.5)}</g>` +
  '<path fill="#fff" fill-opacity=".14" d="M0 300q90-60 190-20t200-30v594H0z"/>' +
  '<path fill="#fff" fill-opacity=".12" d="M0 380q120-50 220 0t170-20v484H0z"/></svg>';

export const Sunrise = () => (
  <View style={[StyleSheet.absoluteFill, styles.behind]}>
    <SvgView markup={SKY} {...useWindowSize()} />
  </View>
);

export const MorningScene = () => (
  <LottieView source={morning} paused={!useFocused()} style={styles.scene} />
);

const BANNER =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 131" preserveAspectRatio="xMidYMid slice">' +
  '<defs><linearGradient id="dawn" x2="1" y2="1"><stop stop-color="#fff6e6"/><stop offset="1" stop-color="#ffd9ac"/></linearGradient></defs>' +
  '<rect width="360" height="131" fill="url(#dawn)"/>' +
  '<circle cx="276" cy="84" r="62" fill="#ffe08f" fill-opacity=".6"/><circle cx="276" cy="84" r="42" fill="#ffc845"/>' +
  `<g fill="#fff" fill-opacity=".9">${cloud(306, 40, 0.36)}${cloud(206, 28, 0.26)}</g>` +
  '<path fill="#8fd6a3" d="M150 131q50-52 112-32t98-22v54z"/><path fill="#4fb978" d="M196 131q60-34 108-16t56-8v24z"/>' +
  '<g fill="none" stroke="#5b4636" stroke-width="2" stroke-linecap="round"><path d="M222 50q5-5 9 0 4-5 9 0M246 36q4-4 7 0 3-4 7 0"/></g></svg>';

export function MorningBanner() {
  const width = useWindowSize().width - 2 * BESIDE;
  const height = width / 2.74;
  return (
    <View style={[styles.banner, { width, height }]}>
      <SvgView markup={BANNER} width={width} height={height} />
      <View style={styles.words}>
        <Text style={styles.title}>早安，新的一天</Text>
        <Text style={styles.line}>早起一点点，从容一整天</Text>
      </View>
    </View>
  );
}

const BESIDE = 15;

const styles = StyleSheet.create({
  /** In a very high window, the colour of the picture's lower edge fills the rest. */
  behind: { overflow: 'hidden', pointerEvents: 'none', backgroundColor: '#ff6f25' },
  /** The banner covers the lower edge of the scene. */
  scene: { position: 'absolute', top: 0, left: 0, right: 0, bottom: -8 },
  banner: { marginHorizontal: BESIDE, borderRadius: 16, overflow: 'hidden' },
  words: { ...StyleSheet.absoluteFill, justifyContent: 'center', gap: 6, paddingLeft: 20 },
  title: { fontSize: 22, fontWeight: '700', color: tint.ink },
  line: { fontSize: 13, color: '#7a5f45' },
});
