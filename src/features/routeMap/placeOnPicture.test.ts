/*
 * Checks the projection of placeOnPicture against known positions, and then together with
 * overviewCamera, whose zoom has to suit the same scale.
 */
import { overviewCamera } from './drawnRoute';
import { placeOnPicture } from './placeOnPicture';
import { frameWithin } from './routeOverview';

test('a place lies on a picture where the living map has it', () => {
  const camera = { center: [34.78179972101324, 32.09125] as [number, number], zoom: 13.650282458934505 };
  const size = { width: 348, height: 320 };
  const placed = (latitude: number, longitude: number) =>
    placeOnPicture({ latitude, longitude }, camera, size);
  // Almost the centre's longitude, hence x at half of 348; it lies south of the centre, hence y
  // beyond half of 320.
  expect(placed(32.0853, 34.7818)).toEqual({ x: expect.closeTo(174, 1), y: expect.closeTo(288.42, 1) });
  expect(placed(32.0972, 34.78049178)).toEqual({ x: expect.closeTo(150.08, 1), y: expect.closeTo(31.57, 1) });
});

test('a way that is over fills what is free of the map', () => {
  const route = [
    { latitude: 32, longitude: 34.8 },
    { latitude: 32.03, longitude: 34.8 },
  ];
  const size = { width: 390, height: 844 };
  const camera = overviewCamera(route, frameWithin(size, { top: 40, bottom: 400 }, 32));
  const heights = route.map((point) => camera && placeOnPicture(point, camera, size).y);
  // The way runs north, so its first point is the lower one: 416 down to 68, clear of the 400
  // covered below and the 40 above.
  expect(heights).toEqual([expect.closeTo(844 - 400 - 28, 0), expect.closeTo(40 + 28, 0)]);
});
