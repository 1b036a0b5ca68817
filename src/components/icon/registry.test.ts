import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { flattenStyles, parseSvg } from '@/platform/drawing/svgMarkup';

import { buildMarkup, inspectNode } from './markup';
import './allIcons';
import { append, getSize, getXml } from './registry';

/** These icons are added by the chat module. */
const OF_THE_CHAT = /^icon-(chat-|diy-pack-)/;

const fillsOf = (markup: string) => {
  const fills: string[] = [];
  inspectNode(parseSvg(markup), 0, ({ attributes }) => fills.push(attributes.fill!));
  return fills;
};

// Screens colour the parts of these icons by number, so a new drawing must keep the number and order of its parts.
const GREEN = '#07c160';
test.each([
  ['icon-fenlei', '#FFD833 #44454A', [GREEN, GREEN, '#fff', GREEN]],
  ['icon-df-up-down', '#333333 #333333', ['red', 'green']],
  ['icon-sort', '#333333 #333333', ['red', 'grey']],
  ['icon-df-success5', '#07c161 #ffffff #07c160', ['#e8e8e8', '#fff', '#fff']],
  ['icon-local4', '#5D5D5D #FFC212 #5D5D5D', [GREEN, '#fff', 'transparent']],
  ['icon-daohang', '#27BB07 #FFFFFF #09BB07', [GREEN, '#fff', GREEN]],
  ['icon-rehot', '#131415 #FFFFFF', ['#FF4430', '#fff']],
  ['icon-scan1', '#333333 #333333 #333333 #333333', ['transparent', '#eef5ff']],
  ['icon-df-close1', '#969696 #ffffff', ['rgba(150,150,150,.4)', 'transparent']],
  ['icon-df-address', '#666666 #ffffff', ['#666', 'transparent']],
  ['icon-success2', '#07c160 #ffffff', [GREEN, '#fff']],
  ['icon-addresss', '#191919 #ffffff', ['#191919', '#fff']],
  ['icon-user5', '#191919 #ffffff', ['#191919', '#fff']],
  ['icon-df-flash', '#1296db #1296db #d7d7d7', ['#1296db', 'transparent', '#D7D7D7']],
  ['icon-notice11', '#01A7BB #40BDCC #54C3D1', ['#01A7BB', '#40BDCC', '#54C3D1']],
  ['icon-right3', '#333333 #333333 #333333', ['#ffffff33', '#ffffff66', '#ffffff4c']],
  ['icon-xinpengyou', '#07c160 #ffffff #ffffff #ffffff', [GREEN, '#fff', '#fff', '#fff']],
  ['icon-zufang', '#333333 #7564FE', ['#FF822A']],
  ['icon-local3', '#333333', ['red']],
])('%s keeps its numbered parts', (name, ownFills, color) => {
  const own = ownFills.split(' ');
  expect(fillsOf(getXml({ name })!)).toEqual(own);
  expect(fillsOf(getXml({ name, color })!)).toEqual(own.map((fill, part) => color[part] ?? fill));
});

test('the icons for support and gift have the same parts to recolour', () => {
  const color = ['#ffffff', '#80dfbc', '#80dfbc', '#fff', '#fff'];
  for (const name of ['icon-help4', 'icon-diy-gift']) {
    const fills = fillsOf(getXml({ name, color })!);
    expect(fills).toHaveLength(21);
    expect(fills.slice(0, 5)).toEqual(color);
  }
});

test.each([
  ['icon-diy-logo', {}, 32, 32],
  ['icon-diy-logo', { size: 0 }, 0, 0],
  ['icon-diy-logo', { width: 70, height: 0, size: 9 }, 70, 70.4187],
  ['icon-diy-logo-en', { height: 15 }, 14.9108, 15],
  ['icon-diy-logo', { width: 10, height: 20 }, 10, 20],
])('size of %s with %j', (name, given, width, height) => {
  const size = getSize({ name, ...given });
  expect(size.width).toBeCloseTo(width, 4);
  expect(size.height).toBeCloseTo(height, 4);
});

test('append adds icons, but markup that was already built does not change', () => {
  const name = 'icon-added';
  const draw = (fill: string) => ({ [name]: { viewBox: '0 0 1 1', path: `<g fill="${fill}"/>` } });
  expect(getXml({ name })).toBeNull();
  expect(getXml({ name: 'constructor' })).toBeNull();
  append(draw('red'));
  expect(getXml({ name })).toContain('red');
  append(draw('blue'));
  expect(getXml({ name })).toContain('red');
  expect(getXml({ name, inspect: false })).toContain('blue');
});

test('every icon has valid markup', () => {
  for (const entry of Object.values(append({}))) {
    expect(() => flattenStyles(parseSvg(buildMarkup(entry)))).not.toThrow();
  }
});

test('every icon name in the source code exists', () => {
  const source = join(__dirname, '../..');
  const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
  const icons = append({});
  const missing = files
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .flatMap((file) =>
      [...readFileSync(join(source, file), 'utf8').matchAll(/['"](icon-[\w-]+)['"]/g)]
        .filter(([, name]) => !icons[name!] && !OF_THE_CHAT.test(name!))
        .map(([, name]) => `${file}: ${name}`),
    );
  expect(missing).toEqual([]);
});
