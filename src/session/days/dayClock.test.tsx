/*
 * Drives the shared day clock through the hooks that read it, under fake timers and a set system
 * time. Readers mount at a chosen moment, then time passes, the app returns or the clock is set
 * back, and what they show is checked. The clock's state lives in its module, so it is reset
 * before each test; otherwise one test's tick would reach the next.
 */
import { act, renderHook } from '@testing-library/react-native';
import { onAppReturn } from '@/platform/appState';
import { dayClock } from './dayClock';
import { useHasPassed, useQuarterHour } from './useClock';
import { useDayOf, useToday } from './useToday';

jest.mock('@/platform/appState', () => ({ onAppReturn: jest.fn(() => jest.fn()) }));
jest.mock('@/session/query/useBootstrap', () => ({
  useBootstrap: () => ({ data: { timezone: 'Asia/Jerusalem', dayStartHour: 4 } }),
}));

/**
 * Runs the callback last handed to the mocked onAppReturn, as if the app had just come back.
 */
const becomeActive = () => jest.mocked(onAppReturn).mock.lastCall?.[0]();

beforeEach(() => {
  jest.useFakeTimers();
  dayClock.reset();
});

async function readDay(timeZone: string, dayStartHour: number, now: string) {
  // Set before the hook mounts, because the first read after a reset fixes the shared tick.
  jest.setSystemTime(new Date(now));
  let renders = 0;
  const { result } = await renderHook(() => {
    renders++;
    return useDayOf({ timeZone, dayStartHour }).dayKey;
  });
  return {
    day: () => result.current,
    renders: () => renders,
    pass: (minutes: number) => act(() => jest.advanceTimersByTime(minutes * 60_000)),
  };
}

test.each([
  ['at midnight', 0, '2024-05-01T20:59:00Z'],
  ['at the start hour', 4, '2024-05-02T00:59:00Z'],
])('the day changes %s', async (_, startHour, aMinuteBefore) => {
  const { day, pass } = await readDay('Asia/Jerusalem', startHour, aMinuteBefore);
  // 54 seconds stop 6 short of the end; the next 6 reach it exactly, and that instant already
  // belongs to the new day.
  await pass(0.9);
  expect(day()).toBe('2024-05-01');
  await pass(0.1);
  expect(day()).toBe('2024-05-02');
});

test('a day that ended while the phone slept changes when the app returns', async () => {
  const { day } = await readDay('Asia/Jerusalem', 0, '2024-05-01T12:00:00Z');
  // Moves the time without firing any timer, so only the app's return can make the clock notice.
  jest.setSystemTime(new Date('2024-05-02T06:00:00Z'));
  await act(becomeActive);
  expect(day()).toBe('2024-05-02');
});

test('where clocks jump ahead as the day starts, the clock neither spins nor stops', async () => {
  // At midnight of 7 September clocks show 01:00: the 6th spans 23 hours but keeps its name for 24.
  const { day, renders, pass } = await readDay('America/Santiago', 0, '2025-09-07T02:59:00Z');
  // 02:59 UTC is 22:59 there, so an hour later it is 23:59, still on the 6th.
  await pass(60);
  expect(day()).toBe('2025-09-06');
  await pass(1);
  expect(day()).toBe('2025-09-07');
  // Once the day's computed end is behind the tick, the clock looks again only at each quarter of
  // an hour. Watching the past end instead would announce without pause.
  expect(renders()).toBeLessThan(10);
  await pass(24 * 60);
  expect(day()).toBe('2025-09-08');
});

test("with the phone's clock set back, the next reader brings everyone to the right day", async () => {
  const { day } = await readDay('Asia/Jerusalem', 0, '2024-05-05T12:00:00Z');
  // This reader first computes 5 May from the old tick. Its watch then finds the present before
  // that day's start and announces, so both readers compute again.
  const other = await readDay('Asia/Jerusalem', 0, '2024-05-02T12:00:00Z');
  expect([day(), other.day()]).toEqual(['2024-05-02', '2024-05-02']);
});

test('the quarters of an hour go on by themselves, and a moment passes', async () => {
  jest.setSystemTime(new Date('2024-05-01T09:59:00Z'));
  const moment = Date.parse('2024-05-01T10:07:00Z');
  const { result } = await renderHook(() => [
    useQuarterHour().toISOString().slice(11, 16),
    useHasPassed(moment),
  ]);
  const pass = (minutes: number) => act(() => jest.advanceTimersByTime(minutes * 60_000));
  expect(result.current).toEqual(['09:45', false]);
  await pass(1);
  expect(result.current).toEqual(['10:00', false]);
  // Seven minutes reach 10:07 exactly: a moment has passed at its own instant, while the quarter
  // runs on until 10:15.
  await pass(7);
  expect(result.current).toEqual(['10:00', true]);
});

test("meals follow the trainee's own day, movement the calendar", async () => {
  jest.setSystemTime(new Date('2024-05-01T22:30:00Z')); // 01:30 of 2 May in Jerusalem
  const { result } = await renderHook(useToday);
  expect(result.current).toEqual({ food: '2024-05-01', movement: '2024-05-02' });
});
