// Draws SVG markup into a box of the given size.
import { createElement, memo, useId } from 'react';

import { flattenStyles, parseSvg, prefixIds, withoutCode, writeSvg } from './svgMarkup';

export interface SvgViewProps {
  markup: string;
  width: number;
  height: number;
  testID?: string;
}

/** Stands for the prefix of a drawing's ids, which each view replaces by its own: a browser drops a
 *  gradient when the first element of that id sits in a hidden screen. */
const OWN = '\u0001';

const prepared = new Map<string, string>();

function prepare(markup: string) {
  let html = prepared.get(markup);
  if (html === undefined) {
    try {
      const svg = prefixIds(withoutCode(flattenStyles(parseSvg(markup))), OWN);
      Object.assign(svg.attributes, { width: '100%', height: '100%', display: 'block' });
      html = writeSvg(svg);
    } catch {
      html = '';
    }
    prepared.set(markup, html);
  }
  return html;
}

export const SvgView = memo(function SvgView({ markup, width, height, testID }: SvgViewProps) {
  const id = useId().replace(/\W/g, '');
  return createElement('div', {
    // Among its siblings it stacks as every other view does.
    style: { position: 'relative', width, height, flexShrink: 0 },
    'data-testid': testID,
    dangerouslySetInnerHTML: { __html: prepare(markup).replaceAll(OWN, `${id}-`) },
  });
});
