/*
 * Checks three decisions of the workout screen: which rows the menu offers, where the trainee
 * lands after skipping, and which reasons for closing they hear of. The functions are called
 * directly, with plain values and a sample track, so nothing is rendered.
 */
import { sampleTrack } from '@/testing/sampleTrack';
import { focusLeaveReason, noticedLeave } from './leave';
import { focusMenuAct, focusMenuRows, skipLanding } from './menuRows';

const exercise = {
  name: 'סקוואט',
  hasMovement: true,
  skipped: false,
  canSkip: true,
  canAddSet: true,
  canDeleteSet: false,
  paired: false,
};

test('the menu offers what makes sense for the exercise', () => {
  // Joins the ids in the order shown, so a row in the wrong place fails as well. The session's
  // rows are left out.
  const ids = (changes: object) => {
    const menu = focusMenuRows({ ...exercise, ...changes });
    return [...menu.exercise, ...menu.set].map(({ id }) => id).join(' ');
  };
  expect(ids({})).toBe('moreAbout swap pair skip addSet');
  expect(ids({ paired: true, hasMovement: false, canDeleteSet: true })).toBe(
    'swap split skip addSet deleteSet',
  );
  expect(ids({ cardio: true, canAddSet: false })).toBe('moreAbout skip');
  expect(ids({ cardio: true, canSwap: true })).toBe('moreAbout swap skip addSet');
  // Nothing is left to do of it, but who has skipped it may still take that back.
  expect(ids({ cardio: true, canSkip: false })).toBe('moreAbout addSet');
  expect(ids({ cardio: true, canSkip: false, skipped: true })).toBe('moreAbout skip addSet');
});

test('whoever skips an exercise goes on with the next, and whoever skips the last is done', () => {
  const track = sampleTrack({ done: 3 }, {}, { paired: true }, {});
  expect(skipLanding(track, 1, true)).toEqual({ kind: 'station', station: 2 });
  expect(skipLanding(track, 1, false)).toEqual({ kind: 'stay' });
  expect(skipLanding(track, 2, true)).toEqual({ kind: 'stay' });
  // One half is skipped already, so skipping leads on to station 1, while the untouched pair above
  // stays.
  const half = sampleTrack({ paired: true, skipped: true }, {}, {});
  expect(skipLanding(half, 0, true)).toEqual({ kind: 'station', station: 1 });
  expect(skipLanding(sampleTrack({ done: 3 }, {}), 1, true)).toEqual({ kind: 'finish' });

  const acts = { dispatch: jest.fn(), skip: jest.fn(), openFinish: jest.fn() };
  const nothing = () => {};
  // `nothing` fills the actions that a skip has no use for.
  const context = { ...acts, pair: nothing, split: nothing, addSet: nothing, askUndo: nothing };
  // Choosing the row on an exercise that isn't skipped passes `true` and moves on from 1 to 2.
  focusMenuAct({ ...context, track, station: 1, skipped: false })('skip');
  expect(acts.skip).toHaveBeenCalledWith(true);
  expect(acts.dispatch).toHaveBeenCalledWith({ type: 'GO_TO_STATION', station: 2 });
});

test('the trainee is told when a workout that was open closes for a reason of ours', () => {
  // In order: never opened, closed elsewhere, plan rebuilt, emptied. Only the middle two get
  // through `noticedLeave`.
  const reasons = [
    { opened: false, live: false, detached: false },
    { opened: true, live: false, detached: false },
    { opened: true, live: true, detached: true },
    { opened: true, live: true, detached: false },
  ].map(focusLeaveReason);
  expect(reasons.map(noticedLeave)).toEqual([null, 'closed-elsewhere', 'plan-rebuilt', null]);
});
