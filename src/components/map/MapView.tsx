// A map that is moved with one finger and zoomed with two, by a double tap or with the wheel.
import {
  memo,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Animated, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { Drawing } from '@/platform/Drawing';
import { dragStyle } from '@/platform/dragStyle';
import { useWheel } from '@/platform/useWheel';

import { MapCamera, type MapSight } from './MapCamera';
import { createMapGestures } from './mapGestures';
import { type MapPoint, scaleOf, type Spot, toMapPoint, toSpot } from './projection';
import { drawTile, TILE } from './tileDrawing';

/** All coordinates are BD-09, like those of the location service. */
export interface MapViewProps {
  /** Where the map begins, and where it goes when this changes. */
  center: MapPoint;
  /** At 18 a pixel is a metre; each step doubles the scale. */
  zoom?: number;
  minZoom?: number;
  maxZoom?: number;
  /** The user's own position, shown as a dot. */
  position?: MapPoint | null;
  marker?: MapPoint | null;
  /** Stands on the marker's point with its lower edge. */
  markerIcon?: ReactNode;
  /** Stands on the map's middle with its lower edge, whatever moves below. */
  pin?: ReactNode;
  /** The map has come to rest. */
  onStop?: (center: MapPoint, zoom: number) => void;
  onPress?: (point: MapPoint) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<MapHandle>;
}

export interface MapHandle {
  moveTo(point: MapPoint, zoom?: number): void;
  zoomBy(steps: number): void;
  center(): MapPoint;
}

/** The tiles in sight, and the spot from which they are measured. */
interface Sheet {
  base: MapSight;
  zoom: number;
  columns: readonly [first: number, last: number];
  rows: readonly [first: number, last: number];
}

const WHEEL_STEP = 300;
/** Farther from the base, in px, positions would become rough. */
const REACH = 100_000;
/** Farther goals, in px, are not flown to. */
const FLIGHT = 3000;

const hasPoint = (point?: MapPoint | null): point is MapPoint =>
  Boolean(point?.longitude && point.latitude);

export function MapView(props: MapViewProps) {
  const { center, zoom = 18, minZoom = 6, maxZoom = 21, pin, style, ref } = props;
  const latest = useRef(props);
  latest.current = props;
  const frame = useRef<View>(null);
  const size = useRef({ width: 0, height: 0 });
  const corner = useRef({ x: 0, y: 0 });
  const motion = useRef({
    x: new Animated.Value(0),
    y: new Animated.Value(0),
    scale: new Animated.Value(1),
    /** Keeps what stands on the map at its size. */
    unscale: new Animated.Value(1),
  }).current;
  const [sheet, setSheet] = useState<Sheet | null>(null);
  const wanted = useRef<Sheet | null>(null);
  const drawnSheet = useRef<Sheet | null>(null);

  const [camera] = useState(
    () =>
      new MapCamera(
        { ...toSpot(center), zoom },
        { minZoom, maxZoom },
        () => update(),
        () => {
          const { view } = camera;
          latest.current.onStop?.(toMapPoint(view), view.zoom);
        },
      ),
  );

  const place = ({ base }: Sheet) => {
    const { x, y, zoom: now } = camera.view;
    const scale = scaleOf(now);
    motion.x.setValue((base.x - x) * scale);
    motion.y.setValue((base.y - y) * scale);
    motion.scale.setValue(scale / scaleOf(base.zoom));
    motion.unscale.setValue(scaleOf(base.zoom) / scale);
  };
  const update = () => {
    if (!size.current.width) return;
    if (drawnSheet.current) place(drawnSheet.current);
    const next = sheetFor(camera.view, size.current, wanted.current?.base);
    if (JSON.stringify(next) === JSON.stringify(wanted.current)) return;
    wanted.current = next;
    setSheet(next);
  };
  // A new base and the new places of the tiles must be seen in the same frame.
  useLayoutEffect(() => {
    drawnSheet.current = sheet;
    if (sheet) place(sheet);
  });
  useEffect(() => () => camera.halt(), [camera]);

  const moveTo = (point: MapPoint, toZoom = camera.view.zoom) => {
    const goal = toSpot(point);
    const { x, y, zoom: now } = camera.view;
    const way = Math.hypot(goal.x - x, goal.y - y) * scaleOf(now);
    if (way < FLIGHT) camera.flyTo({ ...goal, zoom: toZoom });
    else camera.show({ ...goal, zoom: toZoom });
  };
  useImperativeHandle(ref, () => ({
    moveTo,
    zoomBy: (steps) => camera.easeZoom(steps),
    center: () => toMapPoint(camera.view),
  }));

  const { longitude, latitude } = center;
  const isPlaced = useRef(false);
  useEffect(() => {
    if (isPlaced.current) moveTo({ longitude, latitude });
    isPlaced.current = true;
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [longitude, latitude]);

  const fromMiddle = (x: number, y: number) =>
    [
      x - corner.current.x - size.current.width / 2,
      y - corner.current.y - size.current.height / 2,
    ] as const;
  useWheel(frame, (turned, x, y) => camera.zoomBy(-turned / WHEEL_STEP, ...fromMiddle(x, y)));
  const [handlers] = useState(() =>
    createMapGestures({
      camera,
      fromMiddle,
      onTap: (dx, dy) => latest.current.onPress?.(toMapPoint(camera.spotAt(dx, dy))),
    }),
  );

  const { x, y, scale, unscale } = motion;
  return (
    <View
      ref={frame}
      collapsable={false}
      accessibilityLabel="地图"
      style={[dragStyle, styles.frame, style]}
      onLayout={({ nativeEvent: { layout } }) => {
        size.current = layout;
        frame.current?.measureInWindow((left, top) => (corner.current = { x: left, y: top }));
        update();
      }}
      {...handlers}
    >
      <Animated.View
        style={[styles.middle, { transform: [{ translateX: x }, { translateY: y }, { scale }] }]}
      >
        {sheet && <Tiles sheet={sheet} />}
        {sheet && hasPoint(props.position) && (
          <Standing at={toSpot(props.position)} base={sheet.base} scale={unscale}>
            <View style={styles.dot} />
          </Standing>
        )}
        {sheet && hasPoint(props.marker) && (
          <Standing at={toSpot(props.marker)} base={sheet.base} scale={unscale}>
            <View style={styles.foot}>{props.markerIcon}</View>
          </Standing>
        )}
      </Animated.View>
      <View style={styles.middle}>
        <View style={styles.foot}>{pin}</View>
      </View>
    </View>
  );
}

function sheetFor(view: MapSight, size: { width: number; height: number }, last?: MapSight): Sheet {
  const scale = scaleOf(view.zoom);
  const isFar =
    !last || Math.max(Math.abs(last.x - view.x), Math.abs(last.y - view.y)) * scale > REACH;
  const zoom = Math.round(view.zoom);
  const side = TILE / scaleOf(zoom);
  const span = (middle: number, pixels: number) =>
    [
      Math.floor((middle - pixels / 2 / scale) / side),
      Math.floor((middle + pixels / 2 / scale) / side),
    ] as const;
  return {
    base: isFar ? { ...view, zoom } : last,
    zoom,
    columns: span(view.x, size.width),
    rows: span(view.y, size.height),
  };
}

const Tiles = memo(function Tiles({ sheet }: { sheet: Sheet }) {
  const { base, zoom, columns, rows } = sheet;
  const baseScale = scaleOf(base.zoom);
  const side = TILE / scaleOf(zoom);
  const scale = 2 ** (base.zoom - zoom);
  const tiles = [];
  for (let row = rows[0]; row <= rows[1]; row++) {
    for (let column = columns[0]; column <= columns[1]; column++) {
      const left = (column * side - base.x) * baseScale;
      const top = (row * side - base.y) * baseScale;
      tiles.push({ key: `${zoom}/${column}/${row}`, left, top, ...tileAt(zoom, column, row) });
    }
  }
  return (
    <>
      {tiles.map(({ key, left, top, shapes }) => (
        <View key={key} style={[styles.tile, { left, top, transform: [{ scale }] }]}>
          <Drawing size={TILE + OVERLAP} shapes={shapes} />
        </View>
      ))}
      {tiles.flatMap(({ key, labels }) =>
        labels.map(({ x, y, text, color, isUpright }, index) => (
          <View
            key={`${key}/${index}`}
            style={[
              styles.label,
              {
                left: (x - base.x) * baseScale,
                top: (y - base.y) * baseScale,
                transform: [{ scale }],
              },
            ]}
          >
            <Text style={[styles.labelText, { color }]}>
              {isUpright ? [...text].join('\n') : text}
            </Text>
          </View>
        )),
      )}
    </>
  );
});

/** Neighbours lie a little over each other, or fine lines would show between them. */
const OVERLAP = 1;
const KEPT_TILES = 120;
const drawn = new Map<string, ReturnType<typeof drawTile>>();

function tileAt(zoom: number, column: number, row: number) {
  const key = `${zoom}/${column}/${row}`;
  const tile = drawn.get(key) ?? drawTile(zoom, column, row);
  drawn.delete(key);
  drawn.set(key, tile);
  if (drawn.size > KEPT_TILES) drawn.delete(drawn.keys().next().value!);
  return tile;
}

interface StandingProps {
  at: Spot;
  base: MapSight;
  scale: Animated.Value;
  children: ReactNode;
}

function Standing({ at, base, scale, children }: StandingProps) {
  const baseScale = scaleOf(base.zoom);
  const left = (at.x - base.x) * baseScale;
  const top = (at.y - base.y) * baseScale;
  return (
    <Animated.View style={[styles.standing, { left, top, transform: [{ scale }] }]}>
      {children}
    </Animated.View>
  );
}

const LABEL = 120;
const DOT = 20;

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden', backgroundColor: '#f6f4ef' },
  middle: {
    position: 'absolute',
    left: '50%',
    top: '50%',
    width: 0,
    height: 0,
    pointerEvents: 'none',
  },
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
    textShadowColor: '#fff',
    textShadowRadius: 2,
  },
  standing: { position: 'absolute', width: 0, height: 0 },
  foot: {
    position: 'absolute',
    bottom: 0,
    left: -100,
    width: 200,
    alignItems: 'center',
  },
  dot: {
    width: DOT,
    height: DOT,
    marginLeft: -DOT / 2,
    marginTop: -DOT / 2,
    borderRadius: DOT / 2,
    borderWidth: 4,
    borderColor: '#fff',
    backgroundColor: '#2f7cf6',
    boxShadow: '0 1px 6px rgba(0,0,0,.35)',
  },
});
