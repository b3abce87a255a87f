/*
 * Checks the arithmetic of a set's clock without waiting, as each function is told what time it
 * is. The cases share one clock of 90 s started at NOW, which works because a change gives a new
 * clock and leaves the old one alone.
 */
import { byMinute, newTimer, secondsDone, timeLeft, toggled } from './setTimer';

const NOW = Date.parse('2026-03-01T16:00:00Z');
const started = toggled(newTimer('row', 90), NOW);

test.each([
  [0, 1],
  [89.6, 90],
  [4000, 3600],
])('a target of %s s gives a clock of %s s', (seconds, target) => {
  expect(newTimer('row', seconds)).toMatchObject({ targetSeconds: target, endsAt: null });
});

test('it counts only while it runs', () => {
  // 90 000 − 40 200 ms. The pause keeps that figure in leftMs, so the time that passes until it
  // goes on costs nothing.
  expect(timeLeft(started, NOW + 40_200)).toBe(49_800);
  const paused = toggled(started, NOW + 40_200);
  expect(timeLeft(paused, NOW + 500_000)).toBe(49_800);
  expect(timeLeft(toggled(paused, NOW + 500_000), NOW + 501_000)).toBe(48_800);
  expect(timeLeft(started, NOW + 500_000)).toBe(0);
});

test('a minute more or less moves its end, within what a set may last', () => {
  const longer = byMinute(started, 1, NOW + 10_000);
  expect([longer.targetSeconds, timeLeft(longer, NOW + 10_000)]).toEqual([150, 140_000]);
  // Only 30 s of the minute fit under the longest set.
  expect(byMinute(newTimer('row', 3570), 1, NOW).targetSeconds).toBe(3600);
  // 61 s are left after 29 s, so a minute less leaves exactly the one second that is required.
  // Half a second later it would leave 500 ms, and the same clock comes back.
  expect(byMinute(started, -1, NOW + 29_000)).toMatchObject({ targetSeconds: 30, leftMs: 1000 });
  expect(byMinute(started, -1, NOW + 29_500)).toBe(started);
});

test('what was done is told in whole seconds', () => {
  // A tenth of a second rounds down to 0 and is raised to 1.
  expect(secondsDone(started, NOW + 100)).toBe(1);
  expect(secondsDone(started, NOW + 45_900)).toBe(45);
  expect(secondsDone(started, NOW + 100_000)).toBe(90);
});
