// The pictures of which the map is laid.
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Picture } from '../pictures/Picture';
import type { MapSight } from './MapCamera';
import { scaleOf, type Spot } from './projection';
import { cornerOf, keyOf, type Sheet, sideOf, TILE, type Tile } from './sheet';
import { tileAddresses } from './tileAddress';

export const MapTiles = memo(function MapTiles({ sheet }: { sheet: Sheet }) {
  const { base, zoom, inSight, left } = sheet;
  return (
    <View style={styles.tiles}>
      {[...left, ...inSight].map((tile, index) => (
        <MapTile
          key={keyOf(tile)}
          {...tile}
          base={base}
          isInSight={index >= left.length}
          steps={tile.zoom - zoom}
        />
      ))}
    </View>
  );
});

interface MapTileProps extends Tile {
  base: MapSight;
  isInSight: boolean;
  /** How much finer it is than those that are meant to be seen. */
  steps: number;
}

const MapTile = memo(function MapTile({ base, isInSight, steps, ...tile }: MapTileProps) {
  const [hasFailed, setHasFailed] = useState(false);
  // Drawn anew when it comes back, its pictures are asked for again.
  if (hasFailed && !isInSight) return null;

  const layers = tileAddresses(tile);
  // Much enlarged names would stand out.
  const shown = Math.abs(steps) > 1 ? layers.slice(0, 1) : layers;
  const scale = (sideOf(tile) * scaleOf(base.zoom)) / TILE;
  const look = { zIndex: steps === 0 ? ON_TOP : steps, transform: [{ scale }] };
  return (
    <View style={[styles.tile, placeOn(base, cornerOf(tile)), look]}>
      {shown.map((uri) => (
        <Picture
          key={uri}
          source={{ uri }}
          style={styles.picture}
          onError={() => setHasFailed(true)}
        />
      ))}
    </View>
  );
});

const ON_TOP = 100;
/** Neighbours lie a little over each other, or fine lines would show between them. */
const OVERLAP = 1;

/** Where a spot lies on a sheet. */
export const placeOn = (base: MapSight, { x, y }: Spot) => ({
  left: (x - base.x) * scaleOf(base.zoom),
  top: (y - base.y) * scaleOf(base.zoom),
});

const styles = StyleSheet.create({
  tiles: { position: 'absolute', width: 0, height: 0 },
  tile: { position: 'absolute', width: TILE, height: TILE, transformOrigin: 'top left' },
  picture: { position: 'absolute', width: TILE + OVERLAP, height: TILE + OVERLAP },
});
