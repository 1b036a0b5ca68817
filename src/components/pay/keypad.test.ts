import { pressKey, startText } from './keypad';

const RULES = { isDot: true, maxLength: 0, money: -1 };

/** Returns what the keypad reports after each key; "<" is the back key. */
function type(keys: string, rules: Partial<typeof RULES> = {}, value = '') {
  let text = startText(value);
  return [...keys].map((key) => {
    const next = pressKey(text, key === '<' ? 'back' : key, { ...RULES, ...rules });
    if (!next) return null;
    text = next;
    return (rules.money ?? -1) < 0 ? next.keys.join('') : next.money;
  });
}

test.each([
  ['plain keys up to the limit', '5<', { maxLength: 6 }, '123456', ['123456', '12345']],
  ['nothing to delete', '<', {}, '', ['']],
  ['no point', '1.5', { isDot: false }, '', ['1', null, '15']],
  ['two decimals', '1.234', { money: 2 }, '', ['1', '1.', '1.2', '1.23', '1.23']],
  ['a leading point, and a second point', '.1.', { money: 2 }, '', ['0.', '0.1', '0.1']],
  ['whole amounts', '12.5<5', { money: 0 }, '', ['1', '12', '12', '12', '1', '15']],
  ['deleting the last decimal deletes the point', '<<', { money: 2 }, '1.2', ['1', '']],
  ['leading zeros stay', '005', { money: 2 }, '', ['0', '00', '005']],
])('%s', (_name, keys, rules, value, reported) => {
  expect(type(keys, rules, value)).toEqual(reported);
});
