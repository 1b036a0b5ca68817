// The drawn squares that are in sight, their labels, and what stands on the map.
import { memo, type ReactNode } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { Drawing } from '@/platform/drawing/Drawing';

import type { MapSight } from './MapCamera';
import { type MapPoint, scaleOf, toSpot } from './projection';
import { drawTile, type TileDrawing } from './tileDrawing';
import { type Label, TILE } from './TilePen';

type Span = readonly [first: number, last: number];

export interface Sheet {
  /** The spot from which all is measured, and the zoom at which the sheet has its own size. */
  base: MapSight;
  zoom: number;
  columns: Span;
  rows: Span;
}

interface Size {
  width: number;
  height: number;
}

/** Farther from the base, in px, places would become rough. */
const REACH = 100_000;
/** Neighbours lie a little over each other, or fine lines would show between them. */
const OVERLAP = 1;
const KEPT_TILES = 120;

const drawn = new Map<string, TileDrawing>();

/** The sheet for what is seen; the last one's base stays as long as it can. */
export function sheetFor({ x, y, zoom }: MapSight, size: Size, last?: MapSight): Sheet {
  const scale = scaleOf(zoom);
  const isNear =
    last !== undefined && Math.hypot(last.x - x, last.y - y) * Math.max(scale, 1) < REACH;
  const tileZoom = Math.round(zoom);
  const side = TILE / scaleOf(tileZoom);
  const span = (middle: number, length: number): Span => [
    Math.floor((middle - length / 2 / scale) / side),
    Math.floor((middle + length / 2 / scale) / side),
  ];
  return {
    base: isNear ? last : { x, y, zoom: tileZoom },
    zoom: tileZoom,
    columns: span(x, size.width),
    rows: span(y, size.height),
  };
}

export const isSameSheet = (one: Sheet | null, other: Sheet | null) =>
  JSON.stringify(one) === JSON.stringify(other);

function tileAt(zoom: number, column: number, row: number) {
  const key = `${zoom}/${column}/${row}`;
  const tile = drawn.get(key) ?? drawTile(zoom, column, row);
  // What was used last is thrown away last.
  drawn.delete(key);
  drawn.set(key, tile);
  if (drawn.size > KEPT_TILES) drawn.delete(drawn.keys().next().value!);
  return { key, column, row, ...tile };
}

function tilesOf({ zoom, columns, rows }: Sheet) {
  const tiles = [];
  for (let row = rows[0]; row <= rows[1]; row++) {
    for (let column = columns[0]; column <= columns[1]; column++) {
      tiles.push(tileAt(zoom, column, row));
    }
  }
  return tiles;
}

export const MapSheet = memo(function MapSheet({ sheet }: { sheet: Sheet }) {
  const { base, zoom } = sheet;
  const side = TILE / scaleOf(zoom);
  const transform = [{ scale: 2 ** (base.zoom - zoom) }];
  const tiles = tilesOf(sheet);
  return (
    <>
      {tiles.map(({ key, column, row, shapes }) => (
        <View
          key={key}
          style={[styles.tile, placeOn(base, column * side, row * side), { transform }]}
        >
          <Drawing size={TILE + OVERLAP} shapes={shapes} />
        </View>
      ))}
      {tiles.flatMap(({ key, labels }) =>
        labels.map((label, index) => (
          <View
            key={`${key}/${index}`}
            style={[styles.label, placeOn(base, label.x, label.y), { transform }]}
          >
            <LabelText {...label} />
          </View>
        )),
      )}
    </>
  );
});

const placeOn = (base: MapSight, x: number, y: number) => ({
  left: (x - base.x) * scaleOf(base.zoom),
  top: (y - base.y) * scaleOf(base.zoom),
});

const LabelText = ({ text, color, isUpright }: Label) => (
  <Text style={[styles.labelText, { color }]}>{isUpright ? [...text].join('\n') : text}</Text>
);

interface StandingProps {
  at?: MapPoint | null;
  base: MapSight;
  /** Keeps its size while the map is zoomed. */
  scale: Animated.Value;
  children: ReactNode;
}

/** Something that stands on a point of the map. */
export function Standing({ at, base, scale, children }: StandingProps) {
  if (!at?.longitude || !at.latitude) return null;
  const { x, y } = toSpot(at);
  return (
    <Animated.View style={[styles.standing, placeOn(base, x, y), { transform: [{ scale }] }]}>
      {children}
    </Animated.View>
  );
}

const LABEL = 120;

const styles = StyleSheet.create({
  tile: { position: 'absolute', width: TILE, height: TILE, transformOrigin: 'top left' },
  label: {
    position: 'absolute',
    width: LABEL,
    height: LABEL,
    marginLeft: -LABEL / 2,
    marginTop: -LABEL / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  labelText: {
    fontSize: 11,
    lineHeight: 13,
    textAlign: 'center',
    textShadowColor: tint.white,
    textShadowRadius: 2,
  },
  standing: { position: 'absolute', width: 0, height: 0 },
});
