// The styles of a picture generator, shown as sample pictures. The user can choose one.
import { useRef } from 'react';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { ImageUri } from '@/components/media/ImageUri';

import { Touch } from '@/components/Touch';
import { useWindowSize } from '@/platform/layout/window';

import type { AiPicStyle } from './pictureTask';
import { BAR_WAY, barOffset, perRowOf, rowsOf } from './styleRows';

interface Props {
  list: readonly AiPicStyle[];
  chosen: AiPicStyle | null;
  hasLabels?: boolean;
  onChoose(style: AiPicStyle): void;
}

const GAP = 10;
const SCROLLING_FROM = 5;

export function StyleGrid({ list, chosen, hasLabels = false, onChoose }: Props) {
  const bar = useRef(new Animated.Value(0)).current;
  const tileWidth = (useWindowSize().width - 2 * GAP) / 4;
  const perRow = perRowOf(list.length);
  return (
    <View style={styles.grid}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) =>
          bar.setValue(barOffset(nativeEvent.contentOffset.x, perRow, tileWidth))
        }
        contentContainerStyle={styles.rows}
      >
        {rowsOf(list).map((row, rowIndex) => (
          <View key={rowIndex} style={styles.row}>
            {row.map((style, column) => (
              <StyleTile
                key={column}
                style={style}
                size={tileWidth - GAP}
                label={hasLabels ? style.label : undefined}
                isChosen={style === chosen}
                isDimmed={chosen !== null && style !== chosen}
                onPress={() => onChoose(style)}
              />
            ))}
          </View>
        ))}
      </ScrollView>
      {perRow >= SCROLLING_FROM && (
        <View style={styles.track}>
          <Animated.View
            style={[
              styles.bar,
              { backgroundColor: GOD.Theme.theme, transform: [{ translateX: bar }] },
            ]}
          />
        </View>
      )}
    </View>
  );
}

interface TileProps {
  style: AiPicStyle;
  size: number;
  label?: string;
  isChosen: boolean;
  isDimmed: boolean;
  onPress(): void;
}

function StyleTile({ style, size, label, isChosen, isDimmed, onPress }: TileProps) {
  const { theme } = GOD.Theme;
  return (
    <Touch
      accessibilityRole="radio"
      aria-checked={isChosen}
      accessibilityLabel={style.label || style.value}
      onPress={onPress}
      style={{ width: size }}
    >
      <View
        style={[
          styles.frame,
          { width: size, height: size, borderColor: isChosen ? theme : 'transparent' },
        ]}
      >
        <ImageUri
          source={{ uri: GOD.fn.thumb(style.imgsrc, 100) }}
          style={styles.sample}
          bgSize={28}
        />
        {isDimmed && <View style={styles.shade} />}
      </View>
      {label !== undefined && (
        <Text numberOfLines={1} style={[styles.label, isChosen && { color: theme }]}>
          {label}
        </Text>
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  /** The rows extend to the edges of the window. */
  grid: { marginHorizontal: -GAP },
  rows: { flexDirection: 'column', gap: GAP, paddingHorizontal: GAP },
  row: { flexDirection: 'row', gap: GAP },
  frame: { borderWidth: 2, borderRadius: 10, overflow: 'hidden', backgroundColor: tint.white },
  sample: { width: '100%', height: '100%' },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,.5)' },
  label: { marginTop: 5, textAlign: 'center', fontSize: 12, color: tint.soft },
  track: {
    alignSelf: 'center',
    width: 2 * BAR_WAY,
    height: 3,
    marginTop: space.apart,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: '#d9dce1',
  },
  bar: { width: BAR_WAY, height: 3, borderRadius: 2 },
});
