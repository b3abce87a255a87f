/*
 * Checks how a cursor moves through a track of stations, using plain data and no rendering. Two
 * tables run the reducer one action at a time against a shared track; later tests chain it with
 * clamping, with runs that follow a changed track, and with the mark that outlasts a closed
 * screen. Expectations depend on the sets that track has logged, so changing its definition shifts
 * the numbers in many rows. The last tests cover the edits for supersets and the position that
 * other screens show.
 */
import { sampleSession, sampleTrack } from '@/testing/sampleTrack';
import { clampCursor, type FocusCursor } from './cursor';
import { openingCursor } from './cursorMark';
import { resumeMark } from './cursorMemory';
import { type FocusAction, focusCursorReducer } from './cursorReducer';
import { caughtUpRun, focusRunReducer, followedRun, runAt } from './cursorRun';
import { pairShape, restShape, splitShape, swappedPairShape } from './editShapes';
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

// Each row holds a name, what the start changes in the default cursor, the action, and what the
// result changes in that start. On the first station, with one set done, logging round 1 moves to
// round 2 and rests; logging round 2 finds nothing behind it and returns to round 1.
test.each<[string, Partial<FocusCursor>, FocusAction, Partial<FocusCursor>]>([
  [
    'the last preparing set leads to the work',
    { lane: 'prep', round: 1 },
    { type: 'LOG_SET' },
    { lane: 'working', round: 1 },
  ],
  ['a set leads to a rest before the next', { round: 1 }, { type: 'LOG_SET' }, { round: 2, phase: 'rest' }],
  ['the last set leads back to one left out', { round: 2 }, { type: 'LOG_SET' }, { round: 1, phase: 'rest' }],
  ['a clock that ends under a sheet lets it stand', { phase: 'finish' }, { type: 'LOG_SET' }, { round: 1 }],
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
  // Merging over the start also proves that a field the row leaves out has kept its value.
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
  // `toBe` asks for the very same object: the reducer returns its input when it refuses an action,
  // so an equal copy would fail here.
  expect(focusCursorReducer(before, action, TRACK)).toBe(before);
});

test.each<[FocusCursor['phase'], number]>([
  ['rest', 1],
  ['fix', 2],
])('once an earlier set has come open again, a cursor at %s stands on set %s', (phase, round) => {
  // One set is done, so round 1 is the furthest a cursor waiting to log may stand, and 2 is pulled
  // back to it. Under `fix` the bound is the length of the lane, so 2 stays.
  expect(clampCursor(cursor({ round: 2, phase }), TRACK).round).toBe(round);
});

test('who looks ahead still does after a sheet', () => {
  const track = sampleTrack({});
  // Clamps before each action, since a track may change while the sheet is open.
  const after = (from: Partial<FocusCursor>) =>
    [{ type: 'OPEN', phase: 'howTo' } as const, { type: 'CLOSE' } as const].reduce(
      (now, action) => focusCursorReducer(clampCursor(now, track), action, track),
      cursor(from),
    );
  // Opening the sheet replaces `fix` with `howTo`, so `ahead` has to carry the fact that round 2
  // lies beyond the next open set. Closing onto `set` instead would let the clamp pull the round
  // back.
  expect(clampCursor(after({ round: 2, phase: 'fix' }), track)).toMatchObject({ round: 2, phase: 'fix' });
  expect(after({})).toMatchObject({ round: 0, phase: 'set' });
});

test('a set that is added to a finished exercise is up once the list of exercises closes', () => {
  // The station is done, so opening the map moves the round from 2 to 3, one past the last set.
  const open = focusCursorReducer(cursor({ station: 2, round: 2 }), { type: 'OPEN', phase: 'map' }, TRACK);
  const longer = [...TRACK.slice(0, 2), ...sampleTrack({ sets: 4, done: 3 })];
  const closed = (track: typeof TRACK) =>
    focusCursorReducer(clampCursor(open, track), { type: 'CLOSE' }, track).round;
  // The clamp decides what that 3 becomes: with three sets it falls back to 2, with a fourth it
  // stands on the new one.
  expect([closed(TRACK), closed(longer)]).toEqual([2, 3]);
});

test('an exercise that is gone gives way to the next one, from its own first set on', () => {
  // Added and done before the service refused it.
  const nameOf = (slotId: string) => (slotId === 'a' ? 'provisional-slot:a' : slotId);
  // The run keeps the slot under the name that `nameOf` gives, not under its raw id, so later
  // lookups must use the same function.
  const run = runAt(cursor({ round: 2, phase: 'handoff' }), TRACK, nameOf);
  expect(followedRun(run, TRACK, nameOf)).toBe(run);
  const left = TRACK.slice(1);
  // Neither round 2 nor the handoff carries over. The superset now at index 0 has its first half
  // logged in round 0, so the cursor opens on member 1.
  expect(followedRun(run, left, nameOf)).toMatchObject({ cursor: cursor({ member: 1 }), slot: 'b' });
  const phaseAfter = (phase: FocusCursor['phase']) =>
    followedRun({ ...run, cursor: cursor({ phase }) }, left, nameOf).cursor.phase;
  // The map and the finish sheet aren't about one exercise and stay open; a swap was about the one
  // that is gone.
  expect([phaseAfter('map'), phaseAfter('finish'), phaseAfter('swap')]).toEqual(['map', 'finish', 'set']);
});

test('a set that was logged on another phone gives way to the next; one logged here does so once', () => {
  const nameOf = (slotId: string) => slotId;
  const [before, after] = [sampleTrack({ done: 0 }), sampleTrack({ done: 1 })];
  const run = runAt(cursor(), before, nameOf);
  expect(caughtUpRun(run, before, nameOf)).toBe(run);
  // The run was open when the cursor arrived and its set is now logged, which together trigger the
  // move to round 1.
  expect(caughtUpRun(run, after, nameOf).cursor).toEqual(cursor({ round: 1 }));
  const logged = focusRunReducer(run, { type: 'LOG_SET' }, after, nameOf);
  expect(logged.cursor).toEqual(cursor({ round: 1, phase: 'rest' }));
  // Logging here has already moved the cursor to an open set, so catching up must not advance it a
  // second time.
  expect(caughtUpRun(logged, after, nameOf)).toBe(logged);
  // Whoever looks at a logged set stays there.
  const looking = runAt(cursor({ phase: 'set' }), after, nameOf);
  // This run began on a logged set, so `isOpen` is false and nothing pushes it on.
  expect(caughtUpRun(looking, after, nameOf)).toBe(looking);
});

test('a half that is skipped from the menu gives way to what is left of its superset', () => {
  const nameOf = (slotId: string) => slotId;
  const trackOf = (done: number, skipped: boolean) => sampleTrack({ paired: true, done }, { skipped });
  const skippedAfter = (done: number) => {
    const run = runAt(cursor({ member: 1, phase: 'menu' }), trackOf(done, false), nameOf);
    const after = trackOf(done, true);
    // Closing the menu leaves the cursor on the skipped half. The reducer keeps the earlier
    // `isOpen` because the place is unchanged; without that, catching up would take the half for
    // one merely looked at and stay.
    return caughtUpRun(focusRunReducer(run, { type: 'CLOSE' }, after, nameOf), after, nameOf).cursor;
  };
  expect([0, 1, 3].map(skippedAfter)).toEqual([cursor(), cursor({ round: 1 }), cursor({ phase: 'handoff' })]);
});

test('a workout is taken up where it was left, or where it goes on', () => {
  const markAt = (at: Partial<FocusCursor>) => resumeMark('session', TRACK, cursor(at));
  const opened = (at: Partial<FocusCursor>) => openingCursor(TRACK, markAt(at));
  expect(openingCursor(TRACK)).toEqual(cursor({ lane: 'prep', round: 1 }));
  // The remembered round is still open, so it wins over the half left in round 0, where the
  // station would otherwise open.
  expect(opened({ station: 1, round: 1 })).toEqual(cursor({ station: 1, round: 1 }));
  // A look back isn't remembered.
  expect(markAt({ station: 1, round: 0, phase: 'fix' })).toMatchObject({ exerciseId: 'c', round: 0 });
  // A slot that is no longer in the track can't be recalled, so the first open station is used.
  expect(
    openingCursor(TRACK, { sessionId: 's', exerciseId: 'gone', lane: 'working', round: 1, rounds: 3 }),
  ).toEqual(openingCursor(TRACK));
  // With every station done there is none to open, and the last one is shown at its last set.
  const done = sampleTrack({ done: 3 }, { done: 3 });
  expect(openingCursor(done)).toEqual(cursor({ station: 1, round: 2 }));
});

test('edits pair, turn and split supersets', () => {
  const order = ['a', 'b', 'c', 'd'];
  // The partner moves directly behind the first exercise, and only the first of the two carries
  // the link.
  expect(pairShape(order, 'a', 'd')).toEqual({
    order: ['a', 'd', 'b', 'c'],
    slots: [
      { sessionExerciseId: 'a', supersetWithNext: true },
      { sessionExerciseId: 'd', supersetWithNext: false },
    ],
  });
  expect(pairShape(order, 'gone', 'd')).toEqual({ slots: [] });
  const [single, pair] = TRACK;
  // Indexing may yield undefined for the type checker; throwing narrows both stations for the
  // calls below.
  if (!single || !pair) throw new Error('no stations');
  expect(swappedPairShape(order, pair)).toEqual({
    order: ['a', 'c', 'b', 'd'],
    slots: [
      { sessionExerciseId: 'c', supersetWithNext: true, restSeconds: 120 },
      { sessionExerciseId: 'b', supersetWithNext: false },
    ],
  });
  expect(splitShape(single)).toEqual({ slots: [] });
  expect(restShape(pair, 90).slots).toEqual(
    ['b', 'c'].map((sessionExerciseId) => ({ sessionExerciseId, restSeconds: 90 })),
  );
});

test('other screens tell the place in the workout', () => {
  const session = sampleSession([{ done: 3 }, {}, {}]);
  expect(liveSessionPosition(session, null)).toEqual({ station: 2, stations: 3, settled: 1 });
  // The station counts from 1 and stays at 1 even when there are no exercises.
  expect(liveSessionPosition({ ...session, exercises: [], plannedExercises: 0 }, null)).toEqual({
    station: 1,
    stations: 0,
    settled: 0,
  });
});
