/*
 * Tries the phone's and the browser's `location` side by side, and the conversion of fixes they
 * share. The browser test is one sequence: once a track is played, the module keeps its last
 * place, so the answers without geolocation must come first.
 */
import * as Location from 'expo-location';
import { location as phone } from './location';
import { location } from './location.web';
import { fixesIn, type LocationFix } from './locationFix';

/**
 * Importing `location.web` puts this on the global object, before the body of the file runs.
 */
const { appLocation } = globalThis as unknown as {
  appLocation: { play: (places: Partial<LocationFix>[], everyMs: number) => Promise<void> };
};

test('what the system hands a background task becomes fixes, and anything else none', () => {
  const coords = { latitude: 32, longitude: 34, accuracy: null };
  expect(fixesIn({ locations: [{ coords, timestamp: 5 }] })).toEqual([
    { latitude: 32, longitude: 34, accuracy: -1, at: 5 },
  ]);
  expect([fixesIn(undefined), fixesIn({ locations: 'none' })]).toEqual([[], []]);
});

test('a browser without geolocation fails at nothing, and follows a played track', async () => {
  expect(await location.requestAccess()).toEqual({ granted: false, canAskAgain: true });
  expect(await location.here()).toBeNull();
  expect(await location.startUpdates('way', { title: '', body: '' })).toBe(false);

  const seen: number[] = [];
  const stop = await location.watch(({ latitude }) => seen.push(latitude));
  await appLocation.play([{ latitude: 1 }, { latitude: 2 }], 0);
  stop();
  // Nobody listens any more, but the place is still kept: `here` answers latitude 3 while `seen`
  // stays at 1 and 2.
  await appLocation.play([{ latitude: 3 }], 0);
  expect(seen).toEqual([1, 2]);
  expect(await location.readAccess()).toMatchObject({ granted: true });
  expect(await location.here()).toMatchObject({ latitude: 3 });
});

test.each(['fine', 'coarse'] as const)(
  'whether a phone that tells its %s place may be followed',
  async (accuracy) => {
    // The system grants both; the coarse one must still come out as not granted.
    const answer = { granted: true, canAskAgain: true, android: { accuracy } };
    jest.spyOn(Location, 'getForegroundPermissionsAsync').mockResolvedValue(answer as never);
    expect((await phone.readAccess()).granted).toBe(accuracy === 'fine');
  },
);
