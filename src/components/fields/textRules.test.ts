import {
  judge,
  type Judgement,
  replaceValue,
  type ReplaceRule,
  type ValidateRule,
} from './textRules';

test.each<[ReplaceRule | undefined, string, string | number]>([
  ['money-2', '12.345', '12.34'],
  ['money-2', '12.', '12.'],
  ['money-2', '1.2.3', '1.23'],
  ['money-2', '.5', '0.5'],
  ['money-2', '￥1,234.5', '1234.5'],
  ['money-2', '12元5', '12.5'],
  ['money-2', '12元', '12'],
  ['money-2', '49，5', '49.5'],
  ['money-2', '49、5', '49.5'],
  ['money-2', '１２．5', '12.5'],
  ['money-2', '-3.1', '3.1'],
  ['money-2', '0012', '0012'],
  ['money-0', '12.5', '12'],
  ['money-0', '.5', ''],
  ['money-0', '1a2', '12'],
  ['number', '1a2-3', '123'],
  ['password', 'ab-1_c密', 'ab1c'],
  [(text) => Number(text) * 2, '4', 8],
  [() => undefined, '4', '4'],
  ['Number', '1a', '1a'],
  ['money', '1a', '1a'],
  [undefined, '1a', '1a'],
])('the rule %s turns %s into %s', (rule, typed, shown) => {
  expect(replaceValue(typed, rule)).toBe(shown);
});

const required = { required: '请输入手机号', phone11: '手机号格式错误' };
const global = /^a/g;

test.each<[string, ValidateRule, Judgement]>([
  ['', required, { isValid: false, message: '请输入手机号' }],
  ['1381234567', required, { isValid: false, message: '手机号格式错误' }],
  ['13812345678', required, { isValid: true }],
  ['13812345678', { mobile: '未知' } as ValidateRule, { isValid: false }],
  ['a_b.c@mail.x-1.com', { email: '' }, { isValid: true }],
  ['a..b@mail.com', { email: '邮箱格式错误' }, { isValid: false, message: '邮箱格式错误' }],
  ['abc', global, { isValid: true }],
  ['abc', global, { isValid: true }],
  ['x\nabc', '^abc$', { isValid: true }],
  ['abc', (value) => value.length, { isValid: true }],
])('checks %j by the rule %j', (value, rule, judgement) => {
  expect(judge(value, rule)).toEqual(judgement);
});

test('a broken rule accepts no text and is reported', () => {
  const reported = jest.spyOn(console, 'error').mockReturnValue(undefined);
  expect(judge('abc', '(')).toEqual({ isValid: false });
  expect(reported).toHaveBeenCalled();
});

test.each([undefined, null, false, {}] as (ValidateRule | undefined)[])(
  'the rule %j checks nothing',
  (rule) => {
    expect(judge('', rule)).toBeNull();
  },
);
