/*
 * Checks the week's counts: one skip among five sessions leaves four planned, and the missed one
 * stays in `left` beside the one not started.
 */
import type { SessionCompletionState } from './records';
import { trainingWeekProgress } from './weekProgress';

test.each<[SessionCompletionState[], number, number, number]>([
  [['completed', 'completed_partial', 'skipped', 'not_started', 'missed_unresolved'], 2, 4, 2],
  [['skipped'], 0, 0, 0],
])('a week of %j', (states, done, planned, left) => {
  expect(trainingWeekProgress(states.map((state) => ({ completion: { state } })))).toEqual({
    done,
    planned,
    left,
  });
});
