/*
 * Checks the rules of the shared set timer as a table: commands are replayed on a new timer at
 * given seconds, and the outcome is compared in part. A second test settles which of two versions
 * wins when both devices have changed it.
 */
import type { WorkoutTimer } from './messages';
import {
  changeWorkoutTimer,
  initialWorkoutTimer,
  newerWorkoutTimer,
  type TimerCommand,
} from './workoutTimer';

const NOW = 1_000_000;
const place = { sessionId: 's', exerciseId: 'e', lane: 'cardio', ordinal: 1 } as const;

/** Each command comes so many seconds after the start. */
const after = (seconds: number, ...commands: [TimerCommand, number][]): WorkoutTimer =>
  commands.reduce(
    (timer, [command, at]) => changeWorkoutTimer(timer, command, NOW + at * 1000, 'phone'),
    initialWorkoutTimer(place, seconds),
  );
const started: [TimerCommand, number] = ['toggle', 0];

// Some values need reckoning. Finished at 10.5 s, a 60 s timer has 49.5 s left, and 10.5 is cut to
// 10. Noticed at 90 s, the end still counts from 60 s. From 5380 s the first extension adds only
// 20, and the second changes nothing. Shortening 61 s after 0.1 s would leave 900 ms, less than
// the least of 1000, so it is refused.
test.each<[string, WorkoutTimer, object]>([
  ['is never shorter than a second', after(-5), { targetSeconds: 1 }],
  ['nor longer than its most', after(7200), { targetSeconds: 5400 }],
  ['runs', after(60, started), { phase: 'running', at: NOW, endsAt: NOW + 60_000 }],
  ['stands still', after(60, started, ['toggle', 1]), { phase: 'paused', remainingMs: 59_000, endsAt: null }],
  ['is finished before its end', after(60, started, ['finish', 10.5]), { phase: 'finished', seconds: 10 }],
  ['is finished at once', after(60, started, ['finish', 0]), { seconds: 1, at: NOW + 1 }],
  ['is not finished before it began', after(60, ['finish', 0]), { phase: 'idle' }],
  ['does not run out early', after(60, started, ['expire', 59]), { phase: 'running' }],
  ['ran out at its end', after(60, started, ['expire', 90]), { seconds: 60, at: NOW + 60_000 }],
  ['waits at its end', after(60, started, ['toggle', 90]), { phase: 'running' }],
  ['grows to its most', after(5380, ['extend', 0], ['extend', 0]), { targetSeconds: 5400, endsAt: null }],
  ['leaves a second', after(61, started, ['shorten', 0]), { targetSeconds: 1, endsAt: NOW + 1000 }],
  ['is not cut to nothing', after(61, started, ['shorten', 0.1]), { targetSeconds: 61 }],
  ['stays discarded', after(60, ['discard', 0], started), { phase: 'discarded', remainingMs: 0 }],
])('a timer %s', (_, timer, expected) => {
  expect(timer).toMatchObject(expected);
});

test('at the same moment the watch has its way', () => {
  const phone = after(60, started);
  // Only the source differs, so at is equal and the tie rule alone decides.
  const watch: WorkoutTimer = { ...phone, source: 'watch' };
  expect([newerWorkoutTimer(watch, phone), newerWorkoutTimer(phone, watch)]).toEqual([true, false]);
  expect(newerWorkoutTimer(watch, watch)).toBe(false);
  // A later change wins even against the watch.
  expect(newerWorkoutTimer({ ...phone, at: NOW + 1 }, watch)).toBe(true);
});
