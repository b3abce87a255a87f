/*
 * Turns the hook's weeks back, forward and by picked date under a fake clock, so the expected
 * dates are fixed. The state between steps is the anchor, null while the hook follows the current
 * week.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useTrainingWeek } from './useTrainingWeek';

const TIME_ZONE = 'Asia/Jerusalem';

beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-04T08:00:00Z') }));
afterEach(() => jest.useRealTimers());

test('weeks turn one by one, between the first one and this one', async () => {
  const { result } = await renderHook(() => useTrainingWeek(TIME_ZONE, true, '2026-02-18T10:00:00Z'));
  expect(result.current).toMatchObject({ shownWeekStart: '2026-03-01', onCurrentWeek: true });
  expect(result.current.nextWeek).toBeUndefined();

  await act(() => result.current.previousWeek?.());
  // One step back from 1 March, the week ahead is the current one, so its title is the word for
  // this week instead of a date range.
  expect(result.current).toMatchObject({ shownWeekStart: '2026-02-22', nextTitle: 'השבוע' });
  await act(() => result.current.previousWeek?.());
  expect(result.current.shownWeekStart).toBe('2026-02-15');
  expect(result.current.previousWeek).toBeUndefined();

  // 7 January lies before the first week, so the pick is held at 15 February, the Sunday of the
  // week of 18 February.
  await act(() => result.current.pickWeek('2026-01-07'));
  expect(result.current.shownWeekStart).toBe('2026-02-15');
  // Saturday 7 March still belongs to the week of 1 March, and picking the current week clears the
  // anchor.
  await act(() => result.current.pickWeek('2026-03-07'));
  expect(result.current).toMatchObject({ weekAnchor: null, onCurrentWeek: true });
});

test('the current week moves on with midnight, and a chosen one stays', async () => {
  const { result } = await renderHook(() => useTrainingWeek(TIME_ZONE, true, null));
  await act(() => jest.advanceTimersByTime(4 * 86_400_000));
  expect(result.current).toMatchObject({ todayLocalDate: '2026-03-08', shownWeekStart: '2026-03-08' });
  await act(() => result.current.previousWeek?.());
  // The anchor now holds 1 March, so the clock moves only the current week.
  await act(() => jest.advanceTimersByTime(7 * 86_400_000));
  expect(result.current).toMatchObject({ currentWeekStart: '2026-03-15', shownWeekStart: '2026-03-01' });
});

test('nobody browses who may not', async () => {
  const { result } = await renderHook(() => useTrainingWeek(TIME_ZONE, false, null));
  expect(result.current).not.toHaveProperty('previousWeek');
  expect(result.current).not.toHaveProperty('nextWeek');
});
