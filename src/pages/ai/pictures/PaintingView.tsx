// An animation that paints a landscape, shown while the user waits for pictures.
import { Animated, StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { useFocused } from '@/app/useFocused';
import { SvgView } from '@/platform/drawing/SvgView';
import { useLoop } from '@/platform/layout/useLoop';

/** Width and height of the drawings below. */
const SIDE = 300;
const ROUND = 3600;

const LAYERS: { drawing: string; from: number; to: number; rise: number }[] = [
  {
    drawing: '<circle cx="205" cy="92" r="27" fill="#ffd166"/>',
    from: 0.08,
    to: 0.24,
    rise: 90,
  },
  {
    drawing:
      '<g fill="#fff" opacity=".9"><ellipse cx="92" cy="82" rx="32" ry="10"/><ellipse cx="110" cy="73" rx="20" ry="11"/></g>',
    from: 0.2,
    to: 0.32,
    rise: 0,
  },
  {
    drawing: '<path fill="#8fd0b4" d="M0 190 78 112l56 54 58-70L300 200v100H0z"/>',
    from: 0.26,
    to: 0.42,
    rise: 80,
  },
  {
    drawing: '<path fill="#3fbf86" d="M0 206q70-46 150-12t150-10v116H0z"/>',
    from: 0.38,
    to: 0.52,
    rise: 80,
  },
  {
    drawing:
      '<path fill="#0a9e55" d="M0 250q90-36 170-12t130-6v68H0z"/><path stroke="#7a5236" stroke-width="7" stroke-linecap="round" d="M84 246v-46"/><path fill="#08753f" d="m84 138 28 44H96l22 32H50l22-32H56z"/>',
    from: 0.48,
    to: 0.62,
    rise: 70,
  },
];

const STARS = [
  { x: 0.05, y: 0.14, size: 0.09, color: tint.green, at: 0.1 },
  { x: 0.87, y: 0.08, size: 0.07, color: '#ffb020', at: 0.4 },
  { x: 0.9, y: 0.74, size: 0.1, color: '#5aa9f5', at: 0.65 },
  { x: 0.02, y: 0.8, size: 0.06, color: '#ff7a8a', at: 0.85 },
];

const svg = (drawing: string, side = SIDE) => `<svg viewBox="0 0 ${side} ${side}">${drawing}</svg>`;

const star = (color: string) =>
  svg(`<path fill="${color}" d="m50 0 11 39 39 11-39 11-11 39-11-39L0 50l39-11z"/>`, 100);

const BRUSH = svg(
  `<path fill="#f2a54a" d="M40 60 88 6q8-3 7 6L48 68z"/><path fill="#c9ced6" d="m34 66 8-8 10 9-8 8z"/><path fill="${tint.green}" d="M5 95q12-4 13-16 6-14 18-12 10 4 7 14-8 16-38 14z"/>`,
  100,
);

/** Movements start and end slowly. The native driver has no easing here, so four straight parts replace the curve. */
const QUARTERS = [0, 0.25, 0.5, 0.75];
const EASED_QUARTERS = [0, 0.125, 0.5, 0.875];

const divided = (stops: readonly number[], shares: readonly number[]) =>
  stops.flatMap((from, index) => {
    const to = stops[index + 1];
    return to === undefined ? [from] : shares.map((share) => from + share * (to - from));
  });

export function PaintingView({ size }: { size: number }) {
  const time = useLoop(ROUND, useFocused());

  const canvas = size * 0.76;
  const scale = canvas / SIDE;
  const over = (inputRange: number[], outputRange: number[]) =>
    time.interpolate({
      inputRange: divided(inputRange, QUARTERS),
      outputRange: divided(outputRange, EASED_QUARTERS),
    });
  /** Opacity of the painting: when it is finished, it stays for a while and then fades out. */
  const painting = over([0, 0.06, 0.88, 1], [0, 1, 1, 0]);
  const brush = {
    transform: [
      {
        translateX: over(
          [0, 0.12, 0.24, 0.36, 0.48, 0.6, 0.72, 1],
          [0.5, 0.62, 0.2, 0.7, 0.15, 0.66, 0.78, 0.5].map((place) => place * canvas),
        ),
      },
      {
        translateY: over(
          [0, 0.16, 0.34, 0.5, 0.64, 0.74, 1],
          [0.1, 0.04, 0.3, 0.42, 0.55, 0.62, 0.1].map((place) => place * canvas),
        ),
      },
    ],
  };
  return (
    <View style={[styles.room, { width: size, height: size }]}>
      {STARS.map(({ x, y, size: share, color, at }) => {
        const pulse = over(
          [0, at - 0.1, at, at + 0.1, 1].map((moment) => Math.min(1, Math.max(0, moment))),
          [0.5, 0.5, 1.15, 0.5, 0.5],
        );
        const place = { left: x * size, top: y * size, transform: [{ scale: pulse }] };
        return (
          <Animated.View key={color} style={[styles.part, place]}>
            <SvgView markup={star(color)} width={share * size} height={share * size} />
          </Animated.View>
        );
      })}
      <View style={[styles.canvas, { width: canvas, height: canvas }]}>
        <Animated.View style={[styles.sky, { opacity: painting }]}>
          {LAYERS.map(({ drawing, from, to, rise }) => (
            <Animated.View
              key={from}
              style={[
                styles.part,
                {
                  opacity: over([0, from, to, 1], [0, 0, 1, 1]),
                  transform: [
                    {
                      translateY: over(
                        [0, from, to, 1],
                        [rise, rise, 0, 0].map((y) => y * scale),
                      ),
                    },
                  ],
                },
              ]}
            >
              <SvgView markup={svg(drawing)} width={canvas} height={canvas} />
            </Animated.View>
          ))}
        </Animated.View>
      </View>
      <Animated.View style={[styles.part, { left: size * 0.12, top: size * 0.12 }, brush]}>
        <SvgView markup={BRUSH} width={size * 0.2} height={size * 0.2} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { alignItems: 'center', justifyContent: 'center' },
  part: { position: 'absolute' },
  canvas: {
    borderWidth: 8,
    borderColor: '#fff',
    borderRadius: 18,
    overflow: 'hidden',
    backgroundColor: '#fff',
    boxShadow: '0 10px 30px rgba(20,60,40,.14)',
  },
  sky: { ...StyleSheet.absoluteFill, backgroundColor: '#d5efff' },
});
