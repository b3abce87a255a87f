/*
 * Checks which shots the tray holds and which files it deletes, with the deletion itself mocked so
 * that its calls can be read.
 */
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { discardShots } from '@/domain/meals/photos/preparePhotos';
import { createShotTray, isFull } from './shotTray';

jest.mock('@/domain/meals/photos/preparePhotos', () => ({
  discardShots: jest.fn(),
  prepareAhead: jest.fn(),
}));

const shot = (uri: string): MealPhotoSubject => ({ uri, temporaryFile: true });
/**
 * Every uri deleted since the start of the test, in order, so later expectations repeat the
 * earlier ones.
 */
const deleted = () => jest.mocked(discardShots).mock.calls.flatMap(([shots]) => shots.map(({ uri }) => uri));
const held = (tray: ReturnType<typeof createShotTray>) => tray.shots.get().map(({ uri }) => uri);

beforeEach(() => jest.mocked(discardShots).mockClear());

test('holds four shots, each once, and deletes what it can’t hold', () => {
  const tray = createShotTray();
  // The second b is ignored without a deletion, since its file is still held; e is one too many.
  for (const uri of ['a', 'b', 'b', 'c', 'd', 'e']) tray.add(shot(uri));
  expect([held(tray), isFull(tray.shots.get()), deleted()]).toEqual([['a', 'b', 'c', 'd'], true, ['e']]);
  tray.remove('b');
  expect([held(tray), deleted()]).toEqual([
    ['a', 'c', 'd'],
    ['e', 'b'],
  ]);
});

test('shots that were sent belong to the reading; those that weren’t go with the camera', () => {
  const tray = createShotTray();
  // Sending nothing leaves the tray open, so a can still be added.
  expect(tray.send()).toEqual([]);
  tray.add(shot('a'));
  expect(tray.send()).toHaveLength(1);
  expect(tray.send()).toEqual([]);
  tray.add(shot('late'));
  expect([held(tray), deleted()]).toEqual([['a'], ['late']]);
  // Reopening drops a without deleting it, as it was sent; b wasn't, so closing deletes it.
  tray.reopen();
  tray.add(shot('b'));
  tray.close();
  expect([held(tray), deleted()]).toEqual([[], ['late', 'b']]);
});
