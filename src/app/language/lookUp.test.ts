import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { type LanguagePack, lookUp } from './lookUp';
import { zhPack } from './zh';

const packs: Record<string, LanguagePack> = {
  zh: zhPack,
  en: { system: { cancel: 'Cancel', greeting: 'Dear {{name}}, {{}}!' } },
};

test.each([
  ['system.cancel', '取消'],
  ['lang.system.cancel', '取消'],
  ['确定', '确定'],
  ['Loading', 'Loading'],
  ['Loading...', 'Loading...'],
  ['No.18 Zhongshan Road', 'No.18 Zhongshan Road'],
  ['system', 'system'],
  ['system.payer', 'system.payer'],
  ['system.constructor.name', 'system.constructor.name'],
  [undefined, ''],
  [5, ''],
])('%p reads "%s"', (key, expected) => {
  expect(lookUp(packs, 'zh', key)).toBe(expected);
  expect(lookUp(packs, 'constructor', key)).toBe(expected);
});

test('a text that a language lacks is returned in Chinese', () => {
  expect(lookUp(packs, 'en', 'system.cancel')).toBe('Cancel');
  expect(lookUp(packs, 'en', 'system.confirm')).toBe('确认');
  // A stored pack may be older than the app.
  expect(lookUp({ zh: { system: {} } }, 'zh', 'system.confirm')).toBe('确认');
});

test('arguments fill the placeholders in order', () => {
  expect(lookUp(packs, 'zh', 'system.prompt_t1', [6])).toBe('最少6个字符');
  expect(lookUp(packs, 'zh', 'system.prompt_t1')).toBe('最少个字符');
  expect(lookUp(packs, 'zh', 'system.pick_address.pat_4', ['$&', '市'])).toBe('请选择$&');
  expect(lookUp(packs, 'en', 'system.greeting', [null, 0])).toBe('Dear name, 0!');
});

test('without `strict`, a text that is not a key gives ""', () => {
  expect(lookUp(packs, 'zh', '确定', [], false)).toBe('');
});

test('every key that the app uses has a text', () => {
  const source = join(__dirname, '../..');
  const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
  const keys = files
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .flatMap((file) => [...readFileSync(join(source, file), 'utf8').matchAll(KEY)])
    .map(([, key]) => key!);
  expect(keys).toContain('system.not_login_tips');
  expect(keys.filter((key) => !lookUp(packs, 'zh', key))).toEqual([]);
});

/** Leaves out keys that end with "_", since the app appends a number to them. */
const KEY = /['"`](?:lang\.)?((?:system|Withdrawal)\.\w[\w.]*(?<!_))['"`]/g;
