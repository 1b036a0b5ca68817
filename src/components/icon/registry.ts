// The icons by name, and their finished markup.
import { buildMarkup, type IconPaint } from './markup';
import { FrameIcons } from './sets/FrameIcons';
import type { IconSet } from './types';

/** Without a prototype, so that no name finds anything but an icon. */
const icons: IconSet = Object.assign(Object.create(null), FrameIcons);

/** What has been drawn once keeps its look, also when `append` replaces its entry. */
const finished = new Map<string, string>();

export interface IconLook extends IconPaint {
  name: string;
}

/** Adds icons to the registry, or replaces those of the same name. */
export function append(set: IconSet) {
  for (const [name, entry] of Object.entries(set)) icons[name] = entry;
  return icons;
}

/** Null when there is no such icon or it can't be drawn. */
export function getXml({ name, color, other, replace, inspect }: IconLook) {
  const key = JSON.stringify([name, color, other, replace, inspect]);
  let markup = finished.get(key);
  const entry = icons[name];
  if (markup !== undefined || !entry) return markup ?? null;
  try {
    markup = buildMarkup(entry, { color, other, replace, inspect });
  } catch {
    return null;
  }
  finished.set(key, markup);
  return markup;
}

export interface IconBox {
  name: string;
  size?: number;
  width?: number;
  height?: number;
}

/** One given side takes the other from the icon's proportions. */
export function getSize({ name, size = 32, width, height }: IconBox) {
  if (!width && !height) return { width: size, height: size };
  const [, , across = 0, down = 0] = icons[name]?.viewBox.split(' ').map(Number) ?? [];
  const ratio = across / down;
  return { width: width || height! * ratio, height: height || width! / ratio };
}
