import {
  choiceOf,
  choose,
  goBack,
  pickedRegion,
  type RegionNames,
  type RegionNode,
} from './regionChoice';

const district = { label: '天河区', value: '440104' };
const guangzhou = { label: '广州市', value: '440100', children: [district] };
const dongguan = { label: '东莞市', value: '440200' };
const guangdong = { label: '广东省', value: '440000', children: [guangzhou, dongguan] };
const taiwan: RegionNode = { label: '台湾省', value: '710000', children: [] };
const tree = [taiwan, guangdong];
const nothing = { label: '', value: '0' };

test.each<[string, number, RegionNames, string, number, boolean]>([
  ['nothing', 3, {}, '', 0, false],
  [
    'all three',
    3,
    { province: '广东省', city: '广州市', district: '天河区' },
    '广东省广州市天河区',
    2,
    true,
  ],
  [
    'two of two',
    2,
    { province: '广东省', city: '广州市', district: '天河区' },
    '广东省广州市',
    1,
    true,
  ],
  ['one of one', 1, { province: '广东省', city: '广州市' }, '广东省', 0, true],
  ['by value', 3, { province: 440000, city: 440100 }, '广东省广州市', 2, false],
  ['a number as a text is a label', 3, { province: '440000' }, '', 0, false],
  ['an unknown city', 3, { province: '广东省', city: '广州' }, '广东省', 1, false],
  ['a city without districts', 3, { province: '广东省', city: '东莞市' }, '广东省东莞市', 1, false],
  ['a province without cities', 3, { province: '台湾省' }, '台湾省', 0, false],
])('an initial choice: %s', (_name, depth, names, labels, shown, isComplete) => {
  const choice = choiceOf(tree, depth, names);
  expect(choice.chosen.map(({ label }) => label).join('')).toBe(labels);
  expect(choice).toMatchObject({ shown, isComplete });
});

test('choosing a region without further levels completes the choice', () => {
  const province = choose(choiceOf(tree, 3, {}), 3, guangdong);
  expect(province).toMatchObject({ shown: 1, isComplete: false });
  const city = choose(province, 3, dongguan);
  expect(city.isComplete).toBe(true);
  expect(pickedRegion(city)).toEqual({
    province: { label: '广东省', value: '440000' },
    city: { label: '东莞市', value: '440200' },
    district: nothing,
  });
});

test('going back clears the levels below, and the choice is complete only with the last level', () => {
  const full = choiceOf(tree, 3, { province: '广东省', city: '广州市', district: '天河区' });
  const back = goBack(full, 3, 0);
  expect(back).toMatchObject({ shown: 0, isComplete: false });
  expect(pickedRegion(back)).toMatchObject({ province: { label: '广东省' }, city: nothing });
  expect(goBack(full, 3, 2).isComplete).toBe(true);
  const unfinished = choiceOf(tree, 3, { province: '广东省', city: '广州市' });
  expect(goBack(unfinished, 3, 2).isComplete).toBe(false);
});
