/*
 * Pins the numbers of the fold and of the photo's flight from its place on the page.
 */
import { heroHome } from '../photo/heroHome';
import { barProgress, foldOf } from './foldMaths';

test('the page folds under its bar, however short its heading', () => {
  expect(foldOf(94, 110)).toEqual({ fold: 240, lift: 42 });
  expect(foldOf(30, 110)).toEqual({ fold: 188, lift: 30 });
  // The sum comes out negative under so tall a bar, so the fold stops at 44, the length of the
  // bar's fade.
  expect(foldOf(94, 400).fold).toBe(44);
  // The fade starts at 240 - 44 = 196.
  expect([0, 196, 218, 240, 900].map((y) => barProgress(y, 240))).toEqual([0, 0, 0.5, 1, 1]);
});

test.each([
  ['a portrait', 0.75, 0, { x: 0, y: -90, width: 390, height: 520 }, { left: 0, top: 90, bottom: 120 }],
  ['a scrolled one', 0.75, 100, { x: 0, y: -120 }, { top: 120, bottom: 190 }],
  ['a wide one', 2, 0, { x: -145, y: 0, width: 680 }, { left: 145, right: 145, top: 0, bottom: 30 }],
])('%s photo flies out of its place', (_, aspect, scroll, origin, mask) => {
  expect(heroHome(aspect, 390, scroll)).toMatchObject({ origin, mask });
});
