/*
 * Tests the phone's health store against a mocked bridge, and the browser's store against its own
 * state in memory. The first three tests look at what reaches the bridge or is kept from it; the
 * last writes records and reads them back through pages and totals.
 */
import * as client from 'react-native-health-connect';
import { health } from './health';
import { appHealth, health as browserHealth } from './health.web';
import { EXERCISE_TYPES } from './healthRecords';

jest.mock('react-native-health-connect', () => ({
  SdkAvailabilityStatus: { SDK_AVAILABLE: 3 },
  getSdkStatus: jest.fn(async () => 3),
  insertRecords: jest.fn(),
  openHealthConnectSettings: jest.fn(),
  readRecords: jest.fn(),
}));

const startTime = '2026-03-01T07:00:00.000Z';
const endTime = '2026-03-01T08:00:00.000Z';
const walk = { exerciseType: EXERCISE_TYPES.WALKING, startTime, endTime };
const point = { time: startTime, latitude: 32, longitude: 34 };

test('every point of a written route has the three lengths that the bridge asks for', async () => {
  await health.addSession({ ...walk, route: [{ ...point, accuracy: 4 }, point] });
  await health.addSession({ ...walk, route: [] });
  // From outside in, the brackets unpack the calls, the arguments of each call and the list of
  // records in its first argument.
  const [[[withRoute]], [[without]]] = jest.mocked(client.insertRecords).mock.calls as never as [
    [[{ exerciseRoute: { route: { horizontalAccuracy: object }[] } }]],
    [[object]],
  ];
  const length = { value: expect.any(Number), unit: 'meters' };
  for (const written of withRoute.exerciseRoute.route) {
    expect(written).toEqual({
      ...point,
      horizontalAccuracy: length,
      verticalAccuracy: length,
      altitude: length,
    });
  }
  // The known accuracy has to come through as it is; the lengths nobody knows need only be
  // numbers.
  expect(withRoute.exerciseRoute.route[0]?.horizontalAccuracy).toEqual({ value: 4, unit: 'meters' });
  // An empty route has to leave `exerciseRoute` out altogether, as an empty one in its place would
  // fail here.
  expect(without).toEqual({ recordType: 'ExerciseSession', ...walk });
});

test('the last page brings no token, and the next page is asked for by the token of the last', async () => {
  jest.mocked(client.readRecords).mockResolvedValue({ records: [], pageToken: '' } as never);
  expect(await health.sessions({ startTime }, 'next')).toEqual({ records: [], pageToken: undefined });
  // A filter without `endTime` has to become an open range, not one between two times.
  expect(client.readRecords).toHaveBeenCalledWith('ExerciseSession', {
    timeRangeFilter: { operator: 'after', startTime },
    ascendingOrder: false,
    pageToken: 'next',
  });
});

test('the settings of a store that is missing are not opened, which would end the app', async () => {
  // Holds for one question only; later ones get the mock's 3 again, which counts as installed.
  jest.mocked(client.getSdkStatus).mockResolvedValueOnce(1);
  await expect(health.openSettings()).rejects.toThrow('no health store');
  expect(client.openHealthConnectSettings).not.toHaveBeenCalled();
});

test("the browser's store pages through what was written, newest first, and counts what is between two times", async () => {
  // Emptied in place, because the store's methods read this very object.
  Object.assign(appHealth, { sessions: [], amounts: [] });
  // 25 days don't fit a page of 20: the first page brings days 25 to 6, the second 5 to 1.
  for (let day = 1; day <= 25; day += 1) {
    const at = `2026-03-${String(day).padStart(2, '0')}T07:00:00.000Z`;
    await browserHealth.addSession({ ...walk, startTime: at, endTime: at, route: [point] });
    await browserHealth.addDistance(at, at, 1.5);
  }
  const first = await browserHealth.sessions({ startTime });
  const second = await browserHealth.sessions({ startTime }, first.pageToken);
  const days = [...first.records, ...second.records].map((session) => Number(session.startTime.slice(8, 10)));
  expect(days).toEqual(Array.from({ length: 25 }, (_, index) => 25 - index));
  expect(second.pageToken).toBeUndefined();
  expect(await browserHealth.session(String(first.records[0]?.id))).toMatchObject({ route: [point] });
  // The end itself is left out, so days 1 and 2 count with 1.5 km each, which makes 3000 metres,
  // and day 3 doesn't.
  expect(await browserHealth.total('Distance', startTime, '2026-03-03T07:00:00.000Z')).toBe(3000);
});
