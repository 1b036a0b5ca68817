// Where a menu stands that hangs from a rectangle of the window.
import { type RefObject, useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

import { between } from '@/utils/between';
import type { Size } from '@/utils/picture';

import type { OverlaySettings } from './layers';

/** Space kept between the menu and the edges of the layer. */
const EDGE = 8;

/** Measured at the left edge, where nothing squeezes it. */
const UNPLACED = { position: 'absolute', left: 0, top: 0, opacity: 0 } as const;

export function useAnchor(
  settings: OverlaySettings,
  layer: RefObject<View | null>,
  size: Size | null,
) {
  const [room, setRoom] = useState<Size | null>(null);
  /** The layer as it was when the menu was opened: the rectangle is known from that time, and moves with the layer. */
  const first = useRef<{ x: number; y: number; width: number } | null>(null);
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    layer.current?.measureInWindow((x, y, width) => {
      first.current ??= { x, y, width };
      setRoom(layout);
    });
  const place =
    settings.kind === 'anchored' && first.current && room && size
      ? placeBeside(settings, first.current, room, size)
      : UNPLACED;
  return { place, measure };
}

/** A menu for which there is no room below its anchor stands above it. */
function placeBeside(
  { at, align, isAbove = false, gap = 6 }: Extract<OverlaySettings, { kind: 'anchored' }>,
  first: { x: number; y: number; width: number },
  room: Size,
  size: Size,
) {
  const clamp = (value: number, free: number) => between(value, EDGE, free - EDGE);
  const [x, y] = [at.x - first.x, at.y - first.y];
  const below = y + at.height + gap;
  const fitsBelow = !isAbove && below + size.height <= room.height - EDGE;
  const top = clamp(fitsBelow ? below : y - gap - size.height, room.height - size.height);
  const free = room.width - size.width;
  if (align === 'end') {
    return { position: 'absolute' as const, top, right: clamp(first.width - x - at.width, free) };
  }
  const left = align === 'start' ? x : x + (at.width - size.width) / 2;
  return { position: 'absolute' as const, top, left: clamp(left, free) };
}
