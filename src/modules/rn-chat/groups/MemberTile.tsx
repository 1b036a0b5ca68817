// A member in the grid of a group, with five members in a row.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';
import { useWindowSize } from '@/platform/layout/window';
import { rowShare } from '@/utils/rowPart';

export const TILE_COLUMNS = 5;
const GAP = 18;
/** Height of the name below the picture. */
export const TILE_NAME = 30;

export const useTileSide = () => useWindowSize().width / TILE_COLUMNS - GAP;

interface Props {
  name: string;
  picture: string;
  side: number;
  onPress(): void;
}

export const MemberTile = ({ name, picture, side, onPress }: Props) => (
  <Tile name={name} side={side} onPress={onPress}>
    <ImageUri
      source={{ uri: GOD.fn.thumb(picture, 100) }}
      style={{ width: side, height: side }}
      radius={8}
    />
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
  </Tile>
);

/** A button in the same grid. */
export const ButtonTile = ({
  name,
  icon,
  side,
  onPress,
}: Omit<Props, 'picture'> & { icon: string }) => (
  <Tile name={name} side={side} onPress={onPress}>
    <View style={[styles.button, { width: side, height: side }]}>
      <Icon name={icon} size={24} color={tint.faint} />
    </View>
  </Tile>
);

const Tile = ({
  name,
  side,
  onPress,
  children,
}: Omit<Props, 'picture'> & { children: ReactNode }) => (
  <Touch
    accessibilityLabel={name}
    onPress={onPress}
    style={[styles.tile, { height: side + TILE_NAME }]}
  >
    {children}
  </Touch>
);

const styles = StyleSheet.create({
  tile: { width: rowShare(TILE_COLUMNS), alignItems: 'center', paddingHorizontal: GAP / 2 },
  name: { maxWidth: '100%', fontSize: 12, lineHeight: 22, color: tint.faint },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: tint.hint,
  },
});
