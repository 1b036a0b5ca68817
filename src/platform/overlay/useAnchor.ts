// The position of a menu that opens beside a rectangle of the window.
import { type RefObject, useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

import { between } from '@/utils/between';
import type { Size } from '@/utils/picture';

import type { OverlaySettings } from './layers';

/** In px: the least space between the menu and the edges of the layer. */
const EDGE = 8;

/** The menu is first measured invisibly at the left edge, where it has its full width. */
const UNPLACED = { position: 'absolute', left: 0, top: 0, opacity: 0 } as const;

export function useAnchor(
  settings: OverlaySettings,
  layer: RefObject<View | null>,
  size: Size | null,
) {
  const [room, setRoom] = useState<Size | null>(null);
  /** The layer's position when the menu opened. The rectangle was measured at that time, and moves with the layer. */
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

/** Places the menu below its rectangle, or above it if there is no room below. */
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
