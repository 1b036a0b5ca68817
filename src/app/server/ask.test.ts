import { readRecord } from './ask';

test.each([
  ['alone', { name: '林晓雨' }],
  ['in a list', [{ name: '林晓雨' }]],
  ['behind an empty row', [null, { name: '林晓雨' }]],
])('a record %s is read', (_where, data) => {
  expect(readRecord({ code: 1, msg: '', data }, { name: '' })).toEqual({ name: '林晓雨' });
});
