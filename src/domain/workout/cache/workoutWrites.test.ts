/*
 * Runs paintWrite and isWritten over one workout of three exercises, a, b and c, that every case
 * shares. A write that fits must change the picture, count as unwritten against the old one and as
 * written against the new one. A write that doesn't fit gives undefined and is never written. The
 * last two tests cover deletions and starts, where a lost answer has to be recognised from the
 * workout alone.
 */
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { isWritten, paintWrite } from './workoutWrites';
import type { WorkoutWrite } from './writeRecords';

const slots = ['a', 'b', 'c'].map((id, at) => sampleSlot({ id, slotIndex: at + 1, restSeconds: 90 }));
const session = sampleWorkout({ exercises: slots, plannedExercises: 3 });
const at = '2026-03-01T16:30:00.000Z';
const sessionId = session.id;

const edit = (input: Partial<Extract<WorkoutWrite, { kind: 'edit' }>['input']>): WorkoutWrite => ({
  kind: 'edit',
  input: { sessionId, slots: [], ...input },
});
/**
 * A new set of 8 at 60 kg on slot a. The changes are typed as a bare object, so the compiler won't
 * catch a misspelt field here.
 */
const set = (changes: object = {}): WorkoutWrite => ({
  kind: 'set',
  sessionId,
  slotId: 'a',
  setId: 'key',
  isNew: true,
  filed: true,
  setKind: 'working',
  count: 8,
  hold: false,
  loadKg: 60,
  loggedAt: at,
  ...changes,
});

test.each<[string, WorkoutWrite, object]>([
  [
    'an order with its numbers',
    { kind: 'reorder', input: { sessionId, order: ['c', 'a', 'b'] } },
    {
      exercises: [
        { id: 'c', slotIndex: 1 },
        { id: 'a', slotIndex: 2 },
        { id: 'b', slotIndex: 3 },
      ],
    },
  ],
  [
    'an order together with rests',
    edit({ order: ['b', 'a', 'c'], slots: [{ sessionExerciseId: 'a', restSeconds: 60 }] }),
    { exercises: [{ id: 'b', restSeconds: 90 }, { id: 'a', restSeconds: 60 }, { id: 'c' }] },
  ],
  [
    'one exercise less',
    { kind: 'remove', input: { sessionId, sessionExerciseId: 'a' } },
    {
      plannedExercises: 2,
      exercises: [
        { id: 'b', slotIndex: 1 },
        { id: 'c', slotIndex: 2 },
      ],
    },
  ],
  [
    'an exercise of the trainee’s own',
    {
      kind: 'swap',
      at,
      input: { sessionId, sessionExerciseId: 'a', target: { kind: 'free_text', name: 'קפיצות' } },
    },
    {
      exercises: [
        { performedExerciseId: null, performedIdentity: { source: 'user_text' }, swappedAt: at },
        {},
        {},
      ],
    },
  ],
  [
    'a timed set',
    set({ count: 45, hold: true }),
    { exercises: [{ sets: [{ reps: 1, durationSeconds: 45, commandKey: 'key' }] }, {}, {}] },
  ],
])('%s shows at once, and counts as written only when the service has it', (_, write, shown) => {
  const painted = paintWrite(session, write);
  expect(painted).toMatchObject(shown);
  expect(isWritten(session, write)).toBe(false);
  // Painting a second time must change nothing. The timed set is found again by its id 'key', its
  // 1 rep, 45 seconds and 60 kg match, and paintSet hands back the same session.
  expect(isWritten(painted ?? null, write)).toBe(true);
});

test.each<[string, WorkoutWrite]>([
  ['an order that leaves one out', { kind: 'reorder', input: { sessionId, order: ['a', 'b'] } }],
  ['an order that names one twice', edit({ order: ['a', 'b', 'b'] })],
  ['an exercise that is gone', edit({ slots: [{ sessionExerciseId: 'x', restSeconds: 60 }] })],
  ['a correction of a set that is gone', set({ isNew: false })],
  ['another workout', { kind: 'remove', input: { sessionId: 'other', sessionExerciseId: 'a' } }],
])('%s is neither shown nor taken for written', (_, write) => {
  // Undefined, not the unchanged session: an unchanged one would make isWritten answer true.
  expect(paintWrite(session, write)).toBeUndefined();
  expect(isWritten(session, write)).toBe(false);
});

test('a set that is gone needs no second deletion', () => {
  // No set has the id 'key', so paintSet returns the session itself and the deletion counts as
  // done. Below, the set is there, and taking it out makes a difference.
  expect(isWritten(session, set({ filed: false }))).toBe(true);
  const logged = {
    ...session,
    exercises: [{ ...sampleSlot({ id: 'a' }), sets: [sampleSet({ commandKey: 'key' })] }],
  };
  expect(isWritten(logged, set({ filed: false }))).toBe(false);
});

test.each([
  [0, true],
  [1, false],
])(
  'a start whose answer was lost finds its workout, though the programme has another id since: session %i',
  (planSessionIndex, isIt) => {
    const { planSessionTitle } = session;
    const input = {
      commandKey: 'key',
      workoutPlanId: 'newer',
      planSessionTitle,
      planSessionIndex,
      exercises: [],
    };
    // The title agrees in both rows and the plan id 'newer' is never compared, so the index alone
    // decides: 0 is this workout, 1 makes paintStart give undefined.
    expect(isWritten(session, { kind: 'start', input, at })).toBe(isIt);
  },
);
