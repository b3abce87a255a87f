/*
 * Follows one day of `useHealthDay` on the web version of the health store: overlapping walks, a
 * walk kept while the hook is mounted, then a change of date. The hook reads nothing until health
 * is available and enabled, so both are settled before the numbers are looked at.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { appHealth, health } from '@/platform/health.web';
import { EXERCISE_TYPES } from '@/platform/healthRecords';
import { dayClock } from '@/session/days/dayClock';
import { openApp, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { finishWalkToHealth } from './finishWalkToHealth';
import { useAppleHealth } from './useAppleHealth';
import { useHealthDay } from './useHealthDay';

jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));
jest.mock('expo-router', () => ({ useIsFocused: () => true }));

const HOUR_MS = 3_600_000;

test('what was walked today shows as soon as it is kept, an outing that two apps have followed once, and until midnight', async () => {
  Object.assign(appHealth, { isInstalled: true, refuses: false, sessions: [], amounts: [], granted: [] });
  const now = Date.now();
  const walk = (fromMinute: number, untilMinute: number) =>
    health.addSession({
      exerciseType: EXERCISE_TYPES.WALKING,
      startTime: new Date(now - 2 * HOUR_MS + fromMinute * 60_000).toISOString(),
      endTime: new Date(now - 2 * HOUR_MS + untilMinute * 60_000).toISOString(),
      route: [],
    });
  await walk(0, 30);
  await walk(5, 40);
  await walk(60, 80);

  const { wrapper } = await openApp(traineeWith('joined'));
  const { result } = await renderHook(() => ({ health: useAppleHealth(), day: useHealthDay() }), { wrapper });
  await waitFor(() => expect(result.current.health.available).toBe(true));
  await act(() => result.current.health.requestPermissions());
  // Minutes 0 to 40 count once and 60 to 80 besides, which makes 60 although the three walks add
  // up to 85; the longest alone is 35.
  await waitFor(() => expect(result.current.day).toMatchObject({ walkMinutes: 60, walk: { minutes: 35 } }));

  // It may be kept after the trainee has left its page.
  await act(() => finishWalkToHealth(new Date(now - 600_000), new Date(now)));
  // The new 10 minutes begin 30 after the last walk ended, so they add up in full.
  await waitFor(() => expect(result.current.day.walkMinutes).toBe(70));

  turnClock(24 * HOUR_MS);
  await act(async () => dayClock.watch(0, 0)());
  // A reading carries the date it was made on; once that isn't today's, the hook answers the empty
  // day.
  expect(result.current.day.walkMinutes).toBe(0);
  turnClock(-24 * HOUR_MS);
});
