/*
 * Checks when a build is stopped at launch: the decision from the service's answer, the reading of
 * the native build number, and the request with its time limit. An answer of the wrong shape, a
 * failed check or silence lets the trainee in; an unknown build number does so too, unless the
 * answer blocks outright.
 */
import { type AppBlockDecision, decideAppBlock, nativeBuildNumber, readAppBlock } from './appBlock';

const messages = { blocked: 'חסום', outdated: 'ישן' };
const free: AppBlockDecision = { blocked: false };
const stopped = (reason: 'blocked' | 'minimumBuild', message: string): AppBlockDecision => ({
  blocked: true,
  reason,
  message,
});
const outdated = { minimumBuild: 120, blocked: false, message: null };

// The minimum itself is allowed: 119 is stopped, 120 is not. The service's words are trimmed, and
// blank ones give way to the app's own.
test.each<[string, unknown, number | null, AppBlockDecision]>([
  ['older than the minimum', outdated, 119, stopped('minimumBuild', 'ישן')],
  ['exactly the minimum', outdated, 120, free],
  ['of unknown age', outdated, null, free],
  ['blocked, of unknown age', { ...outdated, blocked: true }, null, stopped('blocked', 'חסום')],
  ['blocked without words', { ...outdated, blocked: true, message: '  ' }, 200, stopped('blocked', 'חסום')],
  [
    'outdated, in the service’s words',
    { ...outdated, message: ' לעדכן ' },
    1,
    stopped('minimumBuild', 'לעדכן'),
  ],
  ['given half an answer', { blocked: true }, 1, free],
  ['given an impossible minimum', { ...outdated, minimumBuild: 120.5 }, 1, free],
])('a build %s', (_, answer, build, expected) => {
  expect(decideAppBlock(answer, build, messages)).toEqual(expected);
});

test.each([
  ['412', 412],
  [null, null],
  ['1.0-beta', null],
])('the native build %j counts as %j', (version, build) => expect(nativeBuildNumber(version)).toBe(build));

test('a failed check stops nobody', async () => {
  expect(await readAppBlock(() => Promise.reject(new Error('offline')), 1, messages)).toEqual(free);
});

test('a silent service is given up after four seconds', async () => {
  jest.useFakeTimers();
  let asked: AbortSignal | undefined;
  const decision = readAppBlock(
    (signal) => {
      asked = signal;
      // Never settles, so only the time limit can end the wait.
      return new Promise(() => {});
    },
    1,
    messages,
  );
  // Stops one millisecond short and then takes the last one, which fixes the limit at exactly
  // 4000.
  await jest.advanceTimersByTimeAsync(3999);
  expect(asked?.aborted).toBe(false);
  await jest.advanceTimersByTimeAsync(1);
  expect(asked?.aborted).toBe(true);
  expect(await decision).toEqual(free);
  jest.useRealTimers();
});
