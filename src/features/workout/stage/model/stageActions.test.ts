/*
 * Runs single stage actions against a sample track and compares everything they caused, in order,
 * as a list of short strings. `pressed` builds the place from the track and cursor and hands
 * `stageActions` fakes that write into one shared list, so the order between logging, asking and
 * dispatching is tested as well. Nothing is carried out: the track stays as it was, and the cursor
 * doesn't move.
 */
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import { type FocusTrack, isBanked } from '@/domain/workout/focus/station';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import { sampleTrack } from '@/testing/sampleTrack';
import { placeOf, type StageActions, stageActions } from './stageActions';

/** What a press wrote, asked for and did to the cursor, in its order. */
function pressed(track: FocusTrack, at: Partial<FocusCursor>, press: (act: StageActions) => void): string[] {
  const told: string[] = [];
  const cursor: FocusCursor = { station: 0, lane: 'working', round: 0, member: 0, phase: 'set', ...at };
  const place = placeOf(track, cursor);
  if (!place) throw new Error('nothing stands there');
  press(
    stageActions({
      track,
      cursor,
      place,
      // The type is followed by the values of the action, joined by spaces. A null value joins as
      // nothing but keeps its space, so `openHalf: null` gives `LOG_SET ` with a blank at the end,
      // while a plain `LOG_SET` has none.
      dispatch: ({ type, ...rest }) => told.push([type, ...Object.values(rest)].join(' ')),
      askCount: (member) => told.push(`ask ${member}`),
      bringBack: (exerciseId) => told.push(`back ${exerciseId}`),
      logging: {
        // `log a2 ×8, 120 s before a3` reads: slot a, ordinal 2, 8 reps, then a rest before the
        // third set of a. The part after the comma is missing when no rest starts, and ` +` tells
        // that partner rows were named, not which.
        confirm(row, slotId, rest, context, partners = []) {
          const after =
            rest === null ? '' : `, ${rest} s before ${context.exerciseName}${context.setOrdinal}`;
          const kind = isBanked(row) ? 'edit' : 'log';
          told.push(`${kind} ${slotId}${row.ordinal} ×${row.reps}${after}${partners.length ? ' +' : ''}`);
          return true;
        },
        skipRow: (slotId) => told.push(`skip ${slotId}`),
        addRow: (slotId) => told.push(`add ${slotId}`),
        discardDraft: ({ ordinal }) => told.push(`discard ${ordinal}`),
      },
    }),
  );
  return told;
}

/** The track with other values on one row. */
function withRow(track: FocusTrack, member: number, round: number, values: Partial<SessionRow>): FocusTrack {
  // The row is changed in place and the same track comes back, so a track must not be shared
  // between cases. That is why `single` and `pair` build a new one at each call.
  const row = track[0]?.members[member]?.rows[round];
  if (!row) throw new Error('no such row');
  Object.assign(row, values);
  return track;
}

const single = () => sampleTrack({ done: 1 }, {});
/** Each half's rows have the counts that are given, in the first round. */
const pair = (...counts: (number | null)[]) =>
  counts.reduce<FocusTrack>(
    (track, reps, member) => withRow(track, member, 0, { reps }),
    sampleTrack({ paired: true }, {}),
  );

// A rest goes with the last open half, even if that is the first exercise because the other one is
// being corrected. A missing count is asked for before any half is written, so `ask 1` stands
// alone. `back` comes before the log it belongs to, also for a half that has done its set already;
// a correction brings nothing back.
test.each<[string, FocusTrack, Partial<FocusCursor>, string[]]>([
  ['a set', single(), { round: 1 }, ['log a2 ×8, 120 s before a3', 'LOG_SET']],
  ['the last set of all', sampleTrack({ done: 2 }), { round: 2 }, ['log a3 ×8', 'LOG_SET']],
  ['a logged set', single(), { round: 0 }, ['edit a1 ×8', 'LEAVE_FIX']],
  ['a set without a count', withRow(single(), 0, 1, { reps: null }), { round: 1 }, ['ask 0']],
  [
    'a preparing set',
    sampleTrack({ prep: [1, 0] }),
    { lane: 'prep' },
    [expect.stringMatching(/^log a1 ×\d+$/), 'LOG_SET'],
  ],
  [
    'a set of a skipped exercise',
    withRow(sampleTrack({ skipped: true, sets: 1 }), 0, 0, { reps: 8 }),
    {},
    ['back a', 'log a1 ×8', 'LOG_SET'],
  ],
  [
    'a correction of a skipped exercise, which stays skipped',
    sampleTrack({ skipped: true, done: 1 }),
    {},
    ['edit a1 ×8', 'LEAVE_FIX'],
  ],
  [
    'what was left of a round when both halves were skipped',
    withRow(sampleTrack({ paired: true, skipped: true, done: 1 }, { skipped: true }), 1, 0, { reps: 8 }),
    {},
    ['back a', 'back b', 'log b1 ×8, 120 s before a2 +', 'LOG_SET'],
  ],
  ['a round', pair(8, 10), {}, ['log a1 ×8 +', 'log b1 ×10, 120 s before a2 +', 'LOG_SET']],
  ['a round that lacks a count', pair(8, null), {}, ['ask 1']],
  [
    'a round whose second half is corrected',
    withRow(pair(8, 10), 1, 0, { setId: 'b', state: 'draft' }),
    {},
    ['edit b1 ×10 +', 'log a1 ×8, 120 s before a2 +', 'LOG_SET'],
  ],
])('logs %s', (_, track, at, told) => {
  expect(pressed(track, at, ({ log }) => log())).toEqual(told);
});

test('the halves of a round can be logged one by one, and the last one starts the rest', () => {
  // Half 1 is still open, so no rest starts and the cursor is sent there.
  expect(pressed(pair(8, 10), {}, ({ logHalf }) => logHalf(0))).toEqual(['log a1 ×8 +', 'LOG_SET 1']);
  const halfDone = withRow(pair(8, 10), 0, 0, { setId: 'a', state: 'committed' });
  expect(pressed(halfDone, {}, ({ logHalf }) => logHalf(1))).toEqual([
    'log b1 ×10, 120 s before a2 +',
    'LOG_SET ',
  ]);
  // A half that is logged and has no draft is not written again; the press just moves the cursor
  // to it.
  expect(pressed(halfDone, { member: 1 }, ({ logHalf }) => logHalf(0))).toEqual(['TAP_MEMBER 0']);
});

test('a set is left out for both halves, and the only open one ends the exercise', () => {
  // The number is what stays open after this one: three open rows leave 2. In the next case the
  // third set is the last open one and leaves 0.
  expect(pressed(pair(8, 10), {}, ({ skip }) => skip())).toEqual(['skip a', 'skip b', 'SKIP_SET 2']);
  expect(pressed(sampleTrack({ done: 2 }), { round: 2 }, ({ skip }) => skip())).toEqual([
    'skip a',
    'SKIP_SET 0',
  ]);
});

test('giving up a correction drops what was typed', () => {
  // The first row is logged already, and the draft state marks it as having unsaved changes.
  // Without a draft, as in the second case, there is nothing to discard and the cursor simply
  // leaves.
  const corrected = withRow(single(), 0, 0, { state: 'draft' });
  expect(pressed(corrected, {}, ({ leave }) => leave())).toEqual(['discard 1', 'LEAVE_FIX']);
  expect(pressed(single(), {}, ({ leave }) => leave())).toEqual(['LEAVE_FIX']);
});

test('an added set waits behind the open ones, and is gone to when there are none', () => {
  expect(pressed(single(), {}, ({ addSet }) => addSet())).toEqual(['add a']);
  // Three rounds have the indexes 0 to 2, so the added one is found at 3, the count before it was
  // added.
  expect(pressed(sampleTrack({ done: 3 }), {}, ({ addSet }) => addSet())).toEqual(['add a', 'ADD_ROUND 3']);
});
