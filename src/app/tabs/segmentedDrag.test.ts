/*
 * Checks the arithmetic of dragging the thumb, with places counted from the right.
 */
import { heldPlace, landingPlace, placeAt } from './segmentedDrag';
import { APP_TABS, appTabOrder } from './tabList';

/**
 * Each place is 80 points wide, so x = 200 gives (320 - 200) / 320 * 4 - 0.5 = 1.
 */
const row = { width: 320, count: 4 };

test('the first tab stands at the right, and what is no tab has no place', () => {
  expect(APP_TABS.map(({ name }) => name)).toEqual(['today', 'nutrition', 'training', 'progress']);
  expect([appTabOrder('progress'), appTabOrder('chat')]).toEqual([3, -1]);
  expect([280, 200, 40].map((x) => placeAt(x, row))).toEqual([0, 1, 3]);
});

test('a held thumb keeps its grip, and stays in the row', () => {
  expect(heldPlace(1.3, 0.3, row)).toBe(1);
  expect(heldPlace(-2, 0, row)).toBe(0);
  expect(heldPlace(5, 0, row)).toBe(3);
});

// At rest, 0.5 gives ceil(0) = 0 and 0.51 gives ceil(0.01) = 1. A negative velocity, to the left,
// raises the place.
test.each([
  ['between two tabs goes back to the earlier', 0.5, 0, 0],
  ['just past the middle goes on', 0.51, 0, 1],
  ['thrown to the left flies on to later tabs', 0.5, -500, 3],
  ['thrown to the right flies back', 2, 240, 1],
  ['thrown beyond the row stays in it', 1, 5000, 0],
])('a thumb let go %s', (_, place, velocity, landing) => {
  expect(landingPlace(place, velocity, row)).toBe(landing);
});
