import { bdConvertGd, bdToWgs, gcjToBd, gdConvertBd, spaceDistance, wgsToGcj } from './coordinates';

const near = ([lon, lat]: [number, number], digits = 8) => [
  expect.closeTo(lon, digits),
  expect.closeTo(lat, digits),
];

test.each([
  [116.404, 39.915, [116.4102445, 39.91640428], [116.41662724, 39.92269955]],
  [121.4737, 31.2304, [121.47822306, 31.22845774], [121.48478147, 31.23431059]],
  [114.0579, 22.5431, [114.063014, 22.54038281], [114.06956399, 22.54604156]],
] as const)('the measured point %d, %d in the systems of the maps', (lon, lat, gcj, bd) => {
  expect(wgsToGcj(lon, lat)).toEqual(near([...gcj]));
  expect(gcjToBd(...wgsToGcj(lon, lat))).toEqual(near([...bd]));
  expect(bdToWgs(bd[0], bd[1])).toEqual(near([lon, lat]));
});

test('outside China GCJ-02 is the same as WGS-84', () => {
  expect(wgsToGcj(2.3522, 48.8566)).toEqual([2.3522, 48.8566]);
});

test('a point is converted from BD-09 to GCJ-02 and back', () => {
  expect(bdConvertGd(116.404, 39.915)).toEqual(near([116.397627, 39.908657], 6));
  expect(gdConvertBd(...bdConvertGd(116.404, 39.915))).toEqual(['116.404000', '39.915000']);
});

test('the distance from Shanghai to Beijing', () => {
  expect(spaceDistance('31.2304', '121.4737', 39.9042, 116.4074)).toBeCloseTo(1067.3, 1);
});
