/*
 * Runs small lists of banks through the search, the grouping into sections and the letter guide.
 * The expected values are mostly the main texts of the rows, in the order in which they would be
 * shown.
 */
import { guideOf, sectionRows, selectRows } from './selectRows';

/**
 * Not in alphabetical order, so that sorting shows in the results. The last entry has no texts and
 * therefore stays under every search.
 */
const banks = [
  { name: 'Zhongyuan 中原银行', code: '09' },
  { name: 'Bank of China 中国银行', code: '104' },
  { name: 'Minsheng 民生银行', code: '305' },
  { name: 'Beijing 北京银行', code: '403' },
  { name: '', code: '' },
];
/**
 * Marks the titles of sections with "# " to tell them from entries.
 */
const names = (rows: object[]) =>
  rows.map((row) => ('title' in row ? `# ${row.title}` : (row as { left: string }).left));

// Both texts are joined before the search, so "银行40" matches across the end of the name and the
// start of the code 403. Upper and lower case differ, so "minsheng" finds no bank.
test.each([
  [
    '',
    ['Zhongyuan 中原银行', 'Bank of China 中国银行', 'Minsheng 民生银行', 'Beijing 北京银行', ''],
  ],
  ['中', ['Zhongyuan 中原银行', 'Bank of China 中国银行', '']],
  ['银行40', ['Beijing 北京银行', '']],
  ['minsheng', ['']],
])('the text "%s" keeps the entries that contain it, and those without texts', (text, kept) => {
  expect(names(selectRows(banks, text, { left: 'name', right: 'code' }))).toEqual(kept);
});

test('each letter leads to its first shown row, also after a search', () => {
  const rules = { left: 'name', guide: { key: 'name' } };
  const places = (text: string) => {
    const rows = selectRows(banks.slice(0, 4), text, rules);
    return Object.fromEntries(
      [...guideOf(rows, rules.guide)].map(([letter, index]) => [letter, names(rows)[index]]),
    );
  };
  // A has no entry and no letter before it, so it leads to row 0. C has none either and repeats
  // the row of B, which is the first of two.
  expect(places('')).toMatchObject({
    A: 'Bank of China 中国银行',
    C: 'Bank of China 中国银行',
    M: 'Minsheng 民生银行',
    Z: 'Zhongyuan 中原银行',
  });
  expect(places('中')).toMatchObject({ M: 'Bank of China 中国银行', Z: 'Zhongyuan 中原银行' });
  expect(banks[0]!.code).toBe('09');
});

test('a section without rows is hidden, and positions continue in the next section', () => {
  const sections = [
    { title: '热门', data: banks.slice(0, 2) },
    { title: '全部', data: banks.slice(2, 4) },
  ];
  // The first section has two rows, so the second one starts at position 2. Titles take no
  // position.
  const rows = sectionRows(sections, '', { left: 'name' });
  expect(rows.map((row) => ('position' in row ? row.position : row.title))).toEqual([
    '热门',
    0,
    1,
    '全部',
    2,
    3,
  ]);
  expect(names(sectionRows(sections, '北京', { left: 'name' }))).toEqual([
    '# 全部',
    'Beijing 北京银行',
  ]);
});
