/*
 * Guards the cost of `partsOf`: forty exercises in one unbroken row must take fewer than 400 calls
 * to `naming`.
 */
import { partsOf } from './writtenParts';

test('a programme that has lost its line breaks is read in one go, not anew from each exercise on', () => {
  const naming = jest.fn(() => null);
  const names = Array.from({ length: 40 }, (_, place) => `curl${'abcdefghij'[place % 10]} 3x10`);
  expect(partsOf(names.join(' '), naming)).toHaveLength(40);
  expect(naming.mock.calls.length).toBeLessThan(400);
});
