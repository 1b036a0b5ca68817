// SVG markup as a tree: read, made ready for every renderer, written back.
export interface SvgElement {
  tag: string;
  attributes: Record<string, string>;
  children: SvgNode[];
}

export type SvgNode = SvgElement | string;

/** Comment or prolog, closing tag (1), opening tag (2) with attributes (3) and its own end (4), text. */
const TOKEN =
  /<!--[^]*?-->|<[?!][^>]*>|<\/([^\s>]+)\s*>|<([^\s/>]+)((?:\s+[^\s=>/]+\s*=\s*(?:"[^"]*"|'[^']*'))*)\s*(\/?)>|[^<]+/g;
const ATTRIBUTE = /([^\s=]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g;

/** Undeclared prefixes are fine. Entities stay as they are written. */
export function parseSvg(markup: string): SvgElement {
  const document: SvgElement = { tag: '', attributes: {}, children: [] };
  const open = [document];
  for (const [token, closing, tag, attributes = '', ownEnd] of markup.matchAll(TOKEN)) {
    const parent = open[open.length - 1]!;
    if (closing) {
      if (open.pop()!.tag !== closing) throw new Error(`unexpected end of ${closing}`);
    } else if (tag) {
      const element: SvgElement = { tag, attributes: {}, children: [] };
      for (const [, name, double, single] of attributes.matchAll(ATTRIBUTE)) {
        element.attributes[name!] = double ?? single!;
      }
      parent.children.push(element);
      if (!ownEnd) open.push(element);
    } else if (!token.startsWith('<') && token.trim()) {
      parent.children.push(token);
    }
  }
  const svg = document.children.find((node) => typeof node !== 'string');
  if (!svg || open.length > 1) throw new Error('no complete element');
  return svg;
}

export function writeSvg(node: SvgNode): string {
  if (typeof node === 'string') return node;
  let start = `<${node.tag}`;
  for (const [name, value] of Object.entries(node.attributes)) {
    start += ` ${name}="${value.replace(/"/g, '&quot;').replace(/</g, '&lt;')}"`;
  }
  if (!node.children.length) return `${start}/>`;
  return `${start}>${node.children.map(writeSvg).join('')}</${node.tag}>`;
}

function visit(element: SvgElement, see: (element: SvgElement) => void) {
  see(element);
  for (const child of element.children) if (typeof child !== 'string') visit(child, see);
}

function dropChildren(element: SvgElement, isUnwanted: (child: SvgElement) => boolean) {
  element.children = element.children.filter(
    (child) => typeof child === 'string' || !isUnwanted(child),
  );
}

const declarations = (css: string) =>
  [...css.matchAll(/([\w-]+)\s*:\s*([^;]+)/g)].map(
    ([, name, value]) => [name!, value!.trim()] as const,
  );

/** These have no attribute, or one that reads its value differently. */
const ONLY_IN_STYLE = /^(mix-blend-mode|isolation|transform)/;
const weight = (selector: string) => ['.', '#'].indexOf(selector[0]!);

/**
 * Turns the rules of `style` elements (of a class, an id or a tag) and `style` attributes into plain attributes.
 * An attribute that is written already wins, so a colour given later beats the drawing's own style.
 */
export function flattenStyles(svg: SvgElement) {
  let css = '';
  visit(svg, (element) =>
    dropChildren(element, (child) => {
      if (child.tag !== 'style') return false;
      css += child.children.join('');
      return true;
    }),
  );
  const rules = [...css.matchAll(/([^{}]+)\{([^{}]*)\}/g)]
    .flatMap(([, selectors, body]) =>
      selectors!.split(',').map((selector) => ({ selector: selector.trim(), body: body! })),
    )
    .sort((a, b) => weight(a.selector) - weight(b.selector));

  visit(svg, ({ tag, attributes }) => {
    const { class: classes = '', style = '' } = attributes;
    if (!rules.length && !style) return;
    const names = [tag, `#${attributes.id}`, ...classes.split(/\s+/).map((name) => `.${name}`)];
    const own = rules.filter(({ selector }) => names.includes(selector)).map(({ body }) => body);
    delete attributes.class;
    delete attributes.style;
    for (const [name, value] of new Map(declarations([...own, style].join(';')))) {
      if (ONLY_IN_STYLE.test(name)) {
        attributes.style = `${attributes.style ?? ''}${name}:${value};`;
      } else {
        attributes[name] ??= value;
      }
    }
  });
  return svg;
}

/** Markup that is put into a page must bring no code along and load nothing. */
export function withoutCode(svg: SvgElement) {
  visit(svg, (element) => {
    dropChildren(element, ({ tag }) =>
      /^(script|foreignobject|iframe|object|embed|a|set|animate.*)$/i.test(tag),
    );
    for (const [name, value] of Object.entries(element.attributes)) {
      const isForeign = /href$/i.test(name) && !/^(#|data:image\/)/.test(value);
      if (isForeign || /^on/i.test(name)) delete element.attributes[name];
    }
  });
  return svg;
}

/** Ids are global in a page, so each drawing needs its own. */
export function prefixIds(svg: SvgElement, prefix: string) {
  visit(svg, ({ attributes }) => {
    for (const [name, value] of Object.entries(attributes)) {
      if (name === 'id') attributes[name] = prefix + value;
      else if (/href$/.test(name)) attributes[name] = value.replace(/^#/, `#${prefix}`);
      else attributes[name] = value.replace(/url\((["']?)#/g, `url($1#${prefix}`);
    }
  });
  return svg;
}
