import { flattenStyles, parseSvg, prefixIds, withoutCode, writeSvg } from './svgMarkup';

const through = (change: (svg: ReturnType<typeof parseSvg>) => unknown, markup: string) => {
  const svg = parseSvg(`<svg>${markup}</svg>`);
  change(svg);
  return writeSvg(svg).slice('<svg>'.length, -'</svg>'.length);
};

test('parsed markup is written unchanged', () => {
  const markup =
    '<use xlink:href="#a"/><g id="a"><text x="1" y="2">甲 &amp; <tspan>乙</tspan></text></g>';
  expect(through(() => {}, `<!-- <g> -->\n${markup}\n`)).toBe(markup);
  expect(() => parseSvg('<svg><g></svg>')).toThrow();
  expect(() => parseSvg('<svg>')).toThrow();
});

test.each([
  [
    'class rules replace tag rules, and the style attribute replaces both',
    '<defs><style>.a,.b{fill:red;stroke:red} path{fill:blue;opacity:.5}</style></defs>' +
      '<path class="b" style="stroke: green"/>',
    '<defs/><path fill="red" opacity=".5" stroke="green"/>',
  ],
  [
    'an existing attribute has priority over every style',
    '<style>.a{fill:red}</style><path class="a" style="fill:blue" fill="green"/>',
    '<path fill="green"/>',
  ],
  [
    'a property that has no attribute stays in the style',
    '<g style="mix-blend-mode:multiply;fill:red"/>',
    '<g style="mix-blend-mode:multiply;" fill="red"/>',
  ],
])('%s', (_name, markup, flat) => {
  expect(through(flattenStyles, markup)).toBe(flat);
});

test('code and external addresses are removed', () => {
  const markup =
    '<script>alert(1)</script><g onclick="alert(1)"><image href="https://a.test/"/></g>' +
    '<a href="javascript:alert(1)"/><path d="&lt;"/><use href="#a"/>';
  expect(through(withoutCode, markup)).toBe('<g><image/></g><path d="&lt;"/><use href="#a"/>');
});

test('ids and the references to them get the same prefix', () => {
  const markup = '<g id="a"/><path fill="url(#a)" style="clip-path:url(\'#a\')"/><use href="#a"/>';
  expect(through((svg) => prefixIds(svg, 'p-'), markup)).toBe(
    '<g id="p-a"/><path fill="url(#p-a)" style="clip-path:url(\'#p-a\')"/><use href="#p-a"/>',
  );
});
