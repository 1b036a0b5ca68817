// A faint background pattern of painting tools.
import { StyleSheet, View } from 'react-native';

import { SvgView } from '@/platform/drawing/SvgView';
import { useWindowSize } from '@/platform/layout/window';

const TILE = 130;
const DRAWINGS = [
  '<path d="M34 90 84 40l14 14-50 50-20 6z"/>',
  '<path d="M65 32c24 0 40 14 40 32 0 12-10 16-20 14-10-3-14 4-9 11 5 8-2 13-11 13-23 0-40-15-40-35s17-35 40-35z"/><g fill="#ededed"><circle cx="48" cy="56" r="6"/><circle cx="68" cy="47" r="6"/><circle cx="87" cy="58" r="6"/></g>',
  '<path d="m65 28 9 28 28 9-28 9-9 28-9-28-28-9 28-9z"/>',
  '<path d="M28 36h74v58H28zM37 45v34l17-18 11 11 14-17 14 18V45z"/>',
];

const markupOf = (drawing: string, turn: number) =>
  `<svg viewBox="0 0 ${TILE} ${TILE}"><g transform="translate(26 26) scale(.6) rotate(${turn} 65 65)" fill="#111">${drawing}</g></svg>`;

export function Backdrop() {
  const { width, height } = useWindowSize();
  const columns = Math.ceil(width / TILE);
  const rows = Math.ceil(height / TILE);
  return (
    <View style={styles.page}>
      <View style={[styles.tiles, { width: columns * TILE }]}>
        {Array.from({ length: columns * rows }, (_, index) => {
          // Each row begins with a different drawing.
          const place = (index % columns) + 2 * Math.floor(index / columns);
          const drawing = DRAWINGS[place % DRAWINGS.length]!;
          return (
            <SvgView
              key={index}
              markup={markupOf(drawing, ((place % 3) - 1) * 18)}
              width={TILE}
              height={TILE}
            />
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    opacity: 0.05,
    pointerEvents: 'none',
  },
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
});
