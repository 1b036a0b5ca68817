// A map that is moved with one finger and zoomed with two, by a double tap or with the wheel.
import { Component, createRef, type ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { tint } from '@/app/look';
import { dragStyle } from '@/platform/touch/dragStyle';
import type { Unsubscribe } from '@/platform/listeners';
import { listenToWheel } from '@/platform/touch/mouseWheel';

import { MapCamera } from './MapCamera';
import { createMapGestures } from './mapGestures';
import { isSameSheet, MapSheet, type Sheet, sheetFor, Standing } from './MapSheet';
import { type MapPoint, scaleOf, toMapPoint, toSpot } from './projection';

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
}

const WHEEL_STEP = 300;
/** Farther goals, in px, are not flown to. */
const FLIGHT = 3000;

export class MapView extends Component<MapViewProps, { sheet: Sheet | null }> {
  override state = { sheet: null as Sheet | null };

  private readonly frame = createRef<View>();
  private place = { x: 0, y: 0, width: 0, height: 0 };
  private stopWheel: Unsubscribe = () => {};

  private readonly x = new Animated.Value(0);
  private readonly y = new Animated.Value(0);
  private readonly scale = new Animated.Value(1);
  private readonly unscale = new Animated.Value(1);

  private readonly camera = new MapCamera(
    { ...toSpot(this.props.center), zoom: this.props.zoom ?? 18 },
    { minZoom: this.props.minZoom ?? 6, maxZoom: this.props.maxZoom ?? 21 },
    () => this.follow(),
    () => this.props.onStop?.(this.center(), this.camera.view.zoom),
  );

  private readonly handlers = createMapGestures({
    camera: this.camera,
    fromMiddle: (x, y) => this.fromMiddle(x, y),
    onTap: (dx, dy) => this.props.onPress?.(toMapPoint(this.camera.spotAt(dx, dy))),
  });

  override componentDidMount() {
    this.stopWheel = listenToWheel(this.frame.current, (turned, x, y) =>
      this.camera.zoomBy(-turned / WHEEL_STEP, ...this.fromMiddle(x, y)),
    );
  }

  override componentDidUpdate({ center: last }: MapViewProps) {
    // New squares and their place must be seen in the same frame.
    this.follow();
    const { center } = this.props;
    const isMoved = center.longitude !== last.longitude || center.latitude !== last.latitude;
    if (isMoved) this.moveTo(center);
  }

  override componentWillUnmount() {
    this.stopWheel();
    this.camera.halt();
  }

  moveTo(point: MapPoint, zoom = this.camera.view.zoom) {
    const { view } = this.camera;
    const goal = { ...toSpot(point), zoom };
    const way = Math.hypot(goal.x - view.x, goal.y - view.y) * scaleOf(view.zoom);
    if (way < FLIGHT) this.camera.flyTo(goal);
    else this.camera.show(goal);
  }

  zoomBy(steps: number) {
    this.camera.easeZoom(steps);
  }

  center(): MapPoint {
    return toMapPoint(this.camera.view);
  }

  private fromMiddle(x: number, y: number) {
    const { place } = this;
    return [x - place.x - place.width / 2, y - place.y - place.height / 2] as const;
  }

  /** Moves the drawn sheet to where the camera looks, and has a new one drawn when it ends there. */
  private follow() {
    const { view } = this.camera;
    const { sheet } = this.state;
    if (!this.place.width) return;
    if (sheet) {
      const { base } = sheet;
      const scale = scaleOf(view.zoom);
      this.x.setValue((base.x - view.x) * scale);
      this.y.setValue((base.y - view.y) * scale);
      this.scale.setValue(scale / scaleOf(base.zoom));
      this.unscale.setValue(scaleOf(base.zoom) / scale);
    }
    const next = sheetFor(view, this.place, sheet?.base);
    if (!isSameSheet(next, sheet)) this.setState({ sheet: next });
  }

  private readonly measure = () => {
    this.frame.current?.measureInWindow((x, y, width, height) => {
      this.place = { x, y, width, height };
      this.follow();
    });
  };

  override render() {
    const { sheet } = this.state;
    const { position, marker, markerIcon, pin, style } = this.props;
    const move = [{ translateX: this.x }, { translateY: this.y }, { scale: this.scale }];
    return (
      <View
        ref={this.frame}
        collapsable={false}
        accessibilityLabel="地图"
        style={[dragStyle, styles.frame, style]}
        onLayout={this.measure}
        {...this.handlers}
      >
        <Animated.View style={[styles.middle, { transform: move }]}>
          {sheet && (
            <>
              <MapSheet sheet={sheet} />
              <Standing at={position} base={sheet.base} scale={this.unscale}>
                <View style={styles.dot} />
              </Standing>
              <Standing at={marker} base={sheet.base} scale={this.unscale}>
                <View style={styles.foot}>{markerIcon}</View>
              </Standing>
            </>
          )}
        </Animated.View>
        <View style={styles.middle}>
          <View style={styles.foot}>{pin}</View>
        </View>
      </View>
    );
  }
}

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
  foot: { position: 'absolute', bottom: 0, left: -100, width: 200, alignItems: 'center' },
  dot: {
    width: DOT,
    height: DOT,
    marginLeft: -DOT / 2,
    marginTop: -DOT / 2,
    borderRadius: DOT / 2,
    borderWidth: 4,
    borderColor: tint.white,
    backgroundColor: '#2f7cf6',
    boxShadow: '0 1px 6px rgba(0,0,0,.35)',
  },
});
