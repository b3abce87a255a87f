import { DEVICE_RECORDS } from './deviceRecords';

test('no key begins another, or one record would be read or forgotten as the other', () => {
  // In order, whatever begins with a key stands right after it.
  const keys = Object.values(DEVICE_RECORDS)
    .map(({ key }) => key)
    .sort();
  expect(keys.filter((key, place) => keys[place + 1]?.startsWith(key))).toEqual([]);
});
