// Parses SVG markup, prepares it for the app's renderers and writes it again.
export interface SvgElement {
  tag: string;
  attributes: Record<string, string>;
  children: SvgNode[];
}

export type SvgNode = SvgElement | string;

/** A comment or prolog, a closing tag (1), an opening tag (2) with attributes (3) and maybe a final "/" (4), or text. */
const TOKEN =
  /<!--[^]*?-->|<[?!][^>]*>|<\/([^\s>]+)\s*>|<([^\s/>]+)((?:\s+[^\s=>/]+\s*=\s*(?:"[^"]*"|'[^']*'))*)\s*(\/?)>|[^<]+/g;
const ATTRIBUTE = /([^\s=]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g;

/** Accepts undeclared prefixes, and keeps entities as they are written. */
export function parseSvg(markup: string): SvgElement {
  const document: SvgElement = { tag: '', attributes: {}, children: [] };
  const open = [document];
  for (const [token, closing, tag, attributes = '', finalSlash] of markup.matchAll(TOKEN)) {
    const parent = open[open.length - 1]!;
    if (closing) {
      if (open.pop()!.tag !== closing) throw new Error(`unexpected end of ${closing}`);
    } else if (tag) {
      const element: SvgElement = { tag, attributes: {}, children: [] };
      for (const [, name, double, single] of attributes.matchAll(ATTRIBUTE)) {
        element.attributes[name!] = double ?? single!;
      }
      parent.children.push(element);
      if (!finalSlash) open.push(element);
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

/** CSS properties that have no attribute, or an attribute with another syntax. */
const ONLY_IN_STYLE = /^(mix-blend-mode|isolation|transform)/;
const weight = (selector: string) => ['.', '#'].indexOf(selector[0]!);

/**
 * Converts `style` elements (with rules for a class, an id or a tag) and `style` attributes into plain attributes.
 * Existing attributes are kept, so a colour that the app has set replaces the one in the drawing's own style.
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

/** Markup that is inserted into the page must not run code or load anything. */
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

/** Ids are global in a page, so each drawing needs its own prefix. */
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
