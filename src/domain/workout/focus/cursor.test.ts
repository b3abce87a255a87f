import { sampleSession, sampleTrack } from '@/testing/sampleTrack';
import type { FocusCursor } from './cursor';
import { openingCursor } from './cursorMark';
import { resumeMark } from './cursorMemory';
import { type FocusAction, type FocusRun, focusCursorReducer, focusRunReducer } from './cursorReducer';
import { pairShape, splitShape, stationAfterEdit, swappedPairShape } from './editShapes';
import { liveSessionPosition } from './liveSessionPosition';

const cursor = (changes: Partial<FocusCursor> = {}): FocusCursor => ({
  station: 0,
  lane: 'working',
  round: 0,
  member: 0,
  phase: 'set',
  ...changes,
});

/** Preparation, an open superset and a done exercise. */
const TRACK = sampleTrack({ prep: [2, 1], done: 1 }, { paired: true, done: 1 }, { done: 0 }, { done: 3 });

test.each<[string, Partial<FocusCursor>, FocusAction, Partial<FocusCursor>]>([
  [
    'the last preparing set leads to the work',
    { lane: 'prep', round: 1 },
    { type: 'LOG_SET' },
    { lane: 'working', round: 1 },
  ],
  ['a set leads to a rest before the next', { round: 1 }, { type: 'LOG_SET' }, { round: 2, phase: 'rest' }],
  ['the last set leads back to one left out', { round: 2 }, { type: 'LOG_SET' }, { round: 1, phase: 'rest' }],
  ['one half leads to the other', { station: 1 }, { type: 'LOG_SET', openHalf: 1 }, { member: 1 }],
  [
    'without an open set the station is done',
    { station: 2, round: 2 },
    { type: 'LOG_SET' },
    { phase: 'handoff' },
  ],
  ['a rest ends once', { phase: 'rest' }, { type: 'END_REST' }, { phase: 'set' }],
  ['an overlay closes onto the set', { phase: 'menu' }, { type: 'CLOSE' }, { phase: 'set' }],
  [
    'a correction ends at the next set',
    { station: 1, phase: 'fix' },
    { type: 'LEAVE_FIX' },
    { member: 1, phase: 'set' },
  ],
  [
    'a correction of the last set ends the station',
    { station: 2, phase: 'fix' },
    { type: 'LEAVE_FIX' },
    { phase: 'handoff' },
  ],
  [
    'an undone set is up again',
    { station: 2, round: 2, phase: 'undo' },
    { type: 'UNDO_SET', banked: 3 },
    { round: 2, phase: 'set' },
  ],
  [
    'a set left out before the cursor shifts it',
    { round: 2 },
    { type: 'SKIP_SET', left: 2, before: true },
    { round: 1 },
  ],
  ['nothing left to do ends the station', {}, { type: 'SKIP_SET', left: 0 }, { phase: 'handoff' }],
  [
    'any set can be looked at',
    {},
    { type: 'BROWSE_SET', station: 2, lane: 'working', round: 1 },
    { station: 2, round: 1, phase: 'fix' },
  ],
  [
    'another exercise opens at its next set',
    { phase: 'map' },
    { type: 'GO_TO_STATION', station: 1 },
    { station: 1, member: 1, phase: 'set' },
  ],
  [
    'the watch ends a rest',
    { phase: 'rest' },
    { type: 'MIRROR_PLACE', station: 0, member: 0, round: 2 },
    { round: 1, phase: 'set' },
  ],
])('%s', (_, from, action, changes) => {
  const before = cursor(from);
  expect(focusCursorReducer(before, action, TRACK)).toEqual({ ...before, ...changes });
});

test.each<[string, Partial<FocusCursor>, FocusAction]>([
  ['a round beyond the next open one', {}, { type: 'GO_TO_SET', lane: 'working', round: 2 }],
  ['a round that is not there', {}, { type: 'BROWSE_SET', station: 1, lane: 'working', round: 3 }],
  ['a half while preparing', { lane: 'prep' }, { type: 'TAP_MEMBER', member: 1 }],
  ['the end of a rest that is none', { phase: 'fix' }, { type: 'END_REST' }],
  [
    'the watch while a menu is open',
    { phase: 'menu' },
    { type: 'MIRROR_PLACE', station: 1, member: 0, round: 0 },
  ],
  ['a station that is gone', {}, { type: 'GO_TO_STATION', station: 9 }],
])('%s moves nothing', (_, from, action) => {
  const before = cursor(from);
  expect(focusCursorReducer(before, action, TRACK)).toBe(before);
});

test('the cursor goes along with an exercise that an edit moves, unless the trainee goes elsewhere', () => {
  const landing = { slot: 'a', station: 1 };
  const run: FocusRun = { cursor: cursor(), landing: null };
  const waiting = focusRunReducer(run, { type: 'FOLLOW_SLOT', landing }, TRACK);
  expect(waiting).toEqual({ cursor: cursor(), landing });
  expect(focusRunReducer(waiting, { type: 'OPEN', phase: 'menu' }, TRACK).landing).toBe(landing);
  expect(focusRunReducer(waiting, { type: 'GO_TO_STATION', station: 2 }, TRACK).landing).toBeNull();
});

test('a workout is taken up where it was left, or where it goes on', () => {
  const markAt = (at: Partial<FocusCursor>) => resumeMark('session', TRACK, cursor(at));
  const opened = (at: Partial<FocusCursor>) => openingCursor(TRACK, markAt(at));
  expect(openingCursor(TRACK)).toEqual(cursor({ lane: 'prep', round: 1 }));
  expect(opened({ station: 1, round: 1 })).toEqual(cursor({ station: 1, round: 1 }));
  // A look back isn't remembered.
  expect(markAt({ station: 1, round: 0, phase: 'fix' })).toMatchObject({ exerciseId: 'c', round: 0 });
  expect(
    openingCursor(TRACK, { sessionId: 's', exerciseId: 'gone', lane: 'working', round: 1, rounds: 3 }),
  ).toEqual(openingCursor(TRACK));
  const done = sampleTrack({ done: 3 }, { done: 3 });
  expect(openingCursor(done)).toEqual(cursor({ station: 1, round: 2 }));
});

test('edits pair, turn and split supersets, and tell where a station lands', () => {
  const order = ['a', 'b', 'c', 'd'];
  expect(pairShape(order, 'a', 'd')).toEqual({
    order: ['a', 'd', 'b', 'c'],
    slots: [
      { sessionExerciseId: 'a', supersetWithNext: true },
      { sessionExerciseId: 'd', supersetWithNext: false },
    ],
  });
  expect(pairShape(order, 'gone', 'd')).toEqual({ slots: [] });
  const [single, pair] = TRACK;
  if (!single || !pair) throw new Error('no stations');
  expect(swappedPairShape(order, pair)).toEqual({
    order: ['a', 'c', 'b', 'd'],
    slots: [
      { sessionExerciseId: 'c', supersetWithNext: true, restSeconds: 120 },
      { sessionExerciseId: 'b', supersetWithNext: false },
    ],
  });
  expect(splitShape(single)).toEqual({ slots: [] });
  expect(stationAfterEdit(TRACK, 2, splitShape(pair))).toBe(3);
  expect(stationAfterEdit(TRACK, 0, pairShape(order, 'd', 'a'))).toBe(1);
});

test('other screens tell the place in the workout', () => {
  const session = sampleSession([{ done: 3 }, {}, {}]);
  expect(liveSessionPosition(session, null)).toEqual({ station: 2, stations: 3, settled: 1 });
  expect(liveSessionPosition({ ...session, exercises: [], plannedExercises: 0 }, null)).toEqual({
    station: 1,
    stations: 0,
    settled: 0,
  });
});
