// Builds the SVG markup of an icon in the given colours.
import { parseSvg, writeSvg, type SvgElement } from '@/platform/drawing/svgMarkup';

import type { IconColor, IconEntry } from './types';

type Attributes = Record<string, string | number | null | undefined>;

export interface IconPaint {
  color?: IconColor | null;
  /** More attributes for each element, by its number. */
  other?: readonly Attributes[];
  /** Keys are patterns, values the texts that replace them in the markup. */
  replace?: Record<string, string | null | undefined>;
  /** False: the icon keeps its original colours. */
  inspect?: boolean;
}

const COLOURED = new Set(['path', 'clipPath', 'circle', 'polygon', 'g', 'rect']);

/** Unlike `Array.isArray`, this has the right type for read-only lists. */
const isList = (value: unknown): value is readonly unknown[] => Array.isArray(value);

/**
 * Numbers the elements that can be coloured. Children are numbered before their parent, and the first child gets the
 * same number as the parent.
 */
export function inspectNode(
  node: SvgElement,
  start: number,
  visit: (element: SvgElement, number: number) => void,
) {
  let number = start;
  for (const child of node.children) {
    if (typeof child === 'string') continue;
    inspectNode(child, number, visit);
    if (COLOURED.has(child.tag)) visit(child, number++);
  }
}

/** Ignores keys that are not valid patterns. */
export function replaceStr(text: string, replace: IconPaint['replace'] = {}) {
  for (const [pattern, value] of Object.entries(replace ?? {})) {
    try {
      text = text.replace(new RegExp(pattern, 'g'), () => value ?? '');
    } catch {}
  }
  return text;
}

type FindFill = (element: SvgElement, number: number) => string | null | undefined;

/** Returns undefined without a colour. If the returned function finds no fill, the element keeps its own. */
function fillFinder(color: IconPaint['color']): FindFill | undefined {
  if (!color || color === 'null' || color === 'undefined') return undefined;
  if (typeof color === 'string') return () => color;
  if (isList(color)) return color.length ? (_element, number) => color[number] : undefined;
  const fills = new Map(Object.entries(color).map(([old, fill]) => [old.toLowerCase(), fill]));
  if (!fills.size) return undefined;
  return ({ attributes: { fill } }) => fill && fills.get(fill.toLowerCase());
}

/** `path` is a whole element or only its attributes. */
const wholePath = (path: string) =>
  `<path ${path.replace(/^\s*<path\s|\s*\/?>\s*(<\/path>)?\s*$/g, '')}/>`;

export function buildMarkup(entry: IconEntry, paint: IconPaint = {}) {
  const { color, other, replace, inspect = true } = paint;
  const { viewBox, path, xml = '' } = entry;
  const body = replaceStr(typeof path === 'string' ? path : path.map(wholePath).join(''), replace);
  const markup = `<svg viewBox="${viewBox}" xmlns="http://www.w3.org/2000/svg" ${xml}>${body}</svg>`;

  const findFill = fillFinder(color);
  const isPainted = isList(other) ? other.length > 0 : findFill !== undefined;
  if (!inspect || !isPainted) return markup;

  const svg = parseSvg(markup);
  inspectNode(svg, 0, (element, number) => {
    const fill = findFill?.(element, number);
    if (fill) element.attributes.fill = fill;
    if (!isList(other)) return;
    for (const [name, value] of Object.entries(other[number] ?? {})) {
      if (value !== null && value !== undefined) element.attributes[name] = String(value);
    }
  });
  return writeSvg(svg);
}
