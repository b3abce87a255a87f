/*
 * Holds the overview zoom to its limits: 15 for two equal points, 10 for ten degrees.
 */
import { routeOverviewCamera } from './routeOverview';

test('the camera stays between a street and a country', () => {
  const zoomOver = (degrees: number) =>
    routeOverviewCamera([
      { latitude: 32, longitude: 34.8 },
      { latitude: 32 + degrees, longitude: 34.8 },
    ])?.zoom;
  expect([zoomOver(0), zoomOver(10)]).toEqual([15, 10]);
});
