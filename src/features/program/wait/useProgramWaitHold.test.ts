/*
 * Runs the hold with fake timers, from page states such as 'loading' and 'ready' to what would be
 * seen of the wait. The helper maps a state to its kind, rerenders with it and reads the result as
 * up, leaving or away. So the tests can tell a change made by the state itself from one made later
 * by a timer.
 */
import { act, renderHook } from '@testing-library/react-native';
import { programWaitKind, useProgramWaitHold } from './useProgramWaitHold';

const EXIT_MS = 534;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function openPage(first: string) {
  const { result, rerender } = await renderHook(
    ({ state }: { state: string }) => useProgramWaitHold(programWaitKind(state), EXIT_MS),
    { initialProps: { state: first } },
  );
  // Waiting is asked first, as takeover is also true while the wait is up.
  const look = () => (result.current.waiting ? 'up' : result.current.takeover ? 'leaving' : 'away');
  return {
    look,
    turn: (state: string) => rerender({ state }),
    async after(ms: number) {
      // The timers set state, so they have to run inside act.
      await act(async () => jest.advanceTimersByTime(ms));
      return look();
    },
  };
}

test('a page that is ready shows at once', async () => {
  const page = await openPage('ready');
  expect(page.look()).toBe('away');
  expect(await page.after(5000)).toBe('away');
});

test('a quick answer waits until the wait could be read, a late one does not', async () => {
  const quick = await openPage('loading');
  await quick.after(300);
  await quick.turn('ready');
  // 300 + 2199 is 2499 ms and still up; one more makes 2500, counted from when the wait came up
  // and not from the answer.
  expect(await quick.after(2199)).toBe('up');
  expect(await quick.after(1)).toBe('leaving');
  expect(await quick.after(EXIT_MS)).toBe('away');

  const late = await openPage('loading');
  await late.after(5000);
  await late.turn('ready');
  expect(await late.after(0)).toBe('leaving');
});

test('a page that turns back to waiting keeps its wait', async () => {
  const page = await openPage('loading');
  await page.after(300);
  // 'absent' has no entry of its own, so it counts as an answer and starts a timer; 'building' has
  // to clear it.
  await page.turn('absent');
  await page.after(16);
  await page.turn('building');
  expect(await page.after(3000)).toBe('up');
  await page.turn('ready');
  expect(await page.after(0)).toBe('leaving');
  await page.turn('loading');
  expect(page.look()).toBe('up');
});

test('a failure ends the wait at once', async () => {
  const page = await openPage('loading');
  await page.after(1200);
  await page.turn('offline');
  expect(page.look()).toBe('away');
});
