import { excludeFilter, strHideReplace } from './text';

test.each([
  ['上海市-黄浦区-中山东一路', ['上海市', '', '黄浦区'], '中山东一路'],
  ['上海市黄浦区中山东一路', ['上海', null, '黄浦区', '上海市'], '中山东一路'],
  ['东城区-A座-3层', ['北京市', '东城区'], 'A座-3层'],
  ['中山路上海市场', ['上海市'], '中山路上海市场'],
  [undefined, ['上海市'], ''],
])('%s without its regions', (text, parts, expected) => {
  expect(excludeFilter(text, parts)).toBe(expected);
});

test.each([
  ['13812345678', 3, 4, undefined, '138****5678'],
  ['6222021234567890', 4, 4, ' **** **** ', '6222 **** **** 7890'],
  ['张小明', 1, 0, '**', '张**'],
  ['1234567', 3, 4, undefined, '1234567'],
  [null, 3, 4, undefined, ''],
])('%s with its middle hidden', (text, start, end, mask, expected) => {
  expect(strHideReplace(text, start, end, mask)).toBe(expected);
});
