// All icons by name, with a cache of their markup.
import { buildMarkup, type IconPaint } from './markup';
import { FrameIcons } from './sets/FrameIcons';
import type { IconSet } from './types';

/** Without a prototype, so that names like "constructor" find nothing. */
const icons: IconSet = Object.assign(Object.create(null), FrameIcons);

/** Markup that is built once stays the same, even if `append` replaces the icon. */
const finished = new Map<string, string>();

export interface IconLook extends IconPaint {
  name: string;
}

/** Adds icons, or replaces icons with the same name. */
export function append(set: IconSet) {
  for (const [name, entry] of Object.entries(set)) icons[name] = entry;
  return icons;
}

/** Returns null if the icon does not exist or its markup is invalid. */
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

/** If only width or height is given, the icon's proportions determine the other one. */
export function getSize({ name, size = 32, width, height }: IconBox) {
  if (!width && !height) return { width: size, height: size };
  const [, , across = 0, down = 0] = icons[name]?.viewBox.split(' ').map(Number) ?? [];
  const ratio = across / down;
  return { width: width || height! * ratio, height: height || width! / ratio };
}
