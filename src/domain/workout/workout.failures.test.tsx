/*
 * Runs each write of a workout through testEveryFailure: logging and correcting sets, changing
 * exercises, finishing, rating, starting, and dealing with a workout left open. A case names the
 * procedure, mounts hooks as its hands, waits until isReady holds, and presses once as a trainee
 * would. Then held reads the outcome from the Trainee's records, not from the client's cache, and
 * done is the value expected there. Cases on a running workout share their seed and hooks through
 * running(); the others bring their own.
 */
import type { WorkoutSetKind } from '@/contracts/exercises/prescription';
import { randomUUID } from '@/platform/crypto';
import { testEveryFailure, type Write } from '@/testing/everyFailure';
import { CATALOGUE } from '../../../service/areas/exercises/catalogue';
import { idOf } from '../../../service/areas/exercises/exerciseRecords';
import type { Trainee } from '../../../service/trainee';
import { type LiveWorkout, useLiveWorkout } from './cache/liveWorkout';
import { provisionalSlotId } from './cache/provisional';
import { useActiveWorkoutSession } from './cache/useActiveWorkoutSession';
import type { SetWrite } from './cache/writeRecords';
import { useStartCardio } from './cardio/useCardio';
import { endWorkout } from './flow/endWorkout';
import { useLeftOpenWorkout } from './leftOpen/useLeftOpenWorkout';

/**
 * Both hooks are spread into one object, so where they share a name the value from useLiveWorkout
 * wins.
 */
const useLeftOpen = () => ({ ...useLeftOpenWorkout('Asia/Jerusalem'), ...useLiveWorkout() });
type LeftOpen = ReturnType<typeof useLeftOpen>;

// Every write of a running workout. The seed has done the first exercise, and nothing of the others.

const there = ({ workouts }: Trainee) => workouts.at(-1)?.session;
/**
 * With no workout at all this is an empty list, so a held that looks for an exercise gets
 * undefined to compare and doesn't throw.
 */
const exercisesOf = (trainee: Trainee) => there(trainee)?.exercises ?? [];

/**
 * Ids are read from the cache at the moment of the press. Fewer than three exercises is an error
 * here, so a press can't go on quietly with a missing slot.
 */
const shown = (workout: LiveWorkout) => {
  const session = workout.shown.get()?.session;
  const [first, second, third] = session?.exercises ?? [];
  if (!session || !first || !second || !third) throw new Error('No workout runs');
  return { sessionId: session.id, first, second, third };
};

/** What the service made of it a moment ago may differ from run to run. */
const NOW = '2026-03-01T12:00:00.000Z';
/**
 * A new working set of 8 with 60 kg, unless the caller spreads other fields over it. An existing
 * setId with isNew false makes it a correction, and filed false on top of that takes the set back.
 * The fixed setId will do because a case here adds at most one new set.
 */
const setOf = (sessionId: string, slotId: string): SetWrite => ({
  kind: 'set',
  sessionId,
  slotId,
  setId: 'key of the set',
  isNew: true,
  filed: true,
  setKind: 'working' satisfies WorkoutSetKind,
  count: 8,
  hold: false,
  loadKg: 60,
  loggedAt: NOW,
});
/**
 * Shared by the addition and the swap, whose held looks for this same name in performedName.
 * Change it in all three places together.
 */
const [known] = CATALOGUE;
const target = { kind: 'catalogue', exerciseId: known ? idOf(known) : '', name: 'לחיצה' } as const;

/**
 * The case is spread last, so it can replace the seeds, the hooks or isReady as well as fill in
 * what is required.
 */
const running = (
  write: Pick<Write<LiveWorkout>, 'press' | 'held' | 'done'> & Partial<Write<LiveWorkout>>,
): Write<LiveWorkout> => ({
  seeds: ['runningWorkout'],
  // The first hook is mounted for what it does while mounted; its result is dropped, and the hands
  // are the live workout alone.
  useHands() {
    useActiveWorkoutSession();
    return useLiveWorkout();
  },
  isReady: (workout) => workout.shown.get() !== undefined,
  ...write,
});

testEveryFailure(
  'a set',
  running({
    procedure: 'workoutSession.logSet',
    press(workout) {
      const { sessionId, second } = shown(workout);
      workout.putSet(setOf(sessionId, second.id));
    },
    // The seed left the second exercise without sets, so one logged set gives [[8, 60]]. A set
    // lost gives [], and one stored twice gives two pairs.
    held: (trainee) => exercisesOf(trainee)[1]?.sets.map(({ reps, loadKg }) => [reps, loadKg]),
    done: [[8, 60]],
  }),
);

testEveryFailure(
  'a correction of a set',
  running({
    procedure: 'workoutSession.editSet',
    press(workout) {
      const { sessionId, first } = shown(workout);
      const setId = first.sets[0]?.id ?? '';
      workout.putSet({ ...setOf(sessionId, first.id), setId, isNew: false });
    },
    // Looks at the first set only, the one that was corrected. The 8 is the count from setOf; with
    // no sets left this is undefined, not false.
    held: (trainee) => exercisesOf(trainee)[0]?.sets.map(({ reps }) => reps === 8)[0],
    done: true,
  }),
);

testEveryFailure(
  'a set that is taken back',
  running({
    procedure: 'workoutSession.deleteSet',
    press(workout) {
      const { sessionId, first } = shown(workout);
      const setId = first.sets[0]?.id ?? '';
      workout.putSet({ ...setOf(sessionId, first.id), setId, isNew: false, filed: false });
    },
    // One set fewer than the seed logged: three before, two after.
    held: (trainee) => exercisesOf(trainee)[0]?.sets.length,
    done: 2,
  }),
);

testEveryFailure(
  'an exercise that is added, with a set',
  running({
    procedure: 'workoutSession.addExercise',
    press(workout) {
      const { sessionId } = shown(workout);
      // Not awaited: the set below is put while the addition is still under way. It can name its
      // slot only because provisionalSlotId derives the id from the same command key, so the two
      // strings must stay equal.
      void workout.writes.addExercises([{ sessionId, commandKey: 'key of the addition', target }]);
      const slotId = provisionalSlotId('key of the addition');
      workout.putSet(setOf(sessionId, slotId));
    },
    // Found by userAdded, not by position, so an exercise added twice would show as a second pair.
    held: (trainee) =>
      exercisesOf(trainee)
        .filter(({ userAdded }) => userAdded)
        .map(({ performedName, sets }) => [performedName, sets.length]),
    done: [['לחיצה', 1]],
  }),
);

testEveryFailure(
  'a swap, with a set',
  running({
    procedure: 'workoutSession.swap',
    press(workout) {
      const { sessionId, second } = shown(workout);
      // The set follows without waiting for the swap. A swap keeps the slot and its id, so
      // second.id holds for both writes.
      void workout.writes.swap({ sessionId, sessionExerciseId: second.id, target });
      workout.putSet(setOf(sessionId, second.id));
    },
    held: (trainee) => exercisesOf(trainee).map(({ performedName, sets }) => [performedName, sets.length])[1],
    done: ['לחיצה', 1],
  }),
);

/**
 * Writes that need nothing beyond the defaults of running(), each with its name; the loop below
 * registers them.
 */
const changes: [name: string, Pick<Write<LiveWorkout>, 'procedure' | 'press' | 'held' | 'done'>][] = [
  [
    'an exercise that is removed',
    {
      procedure: 'workoutSession.removeExercise',
      press(workout) {
        const { sessionId, third } = shown(workout);
        return workout.writes.removeExercise({ sessionId, sessionExerciseId: third.id });
      },
      held: (trainee) => exercisesOf(trainee).length - (there(trainee)?.plannedExercises ?? 0),
      done: 0,
    },
  ],
  [
    'an exercise that is left out',
    {
      procedure: 'workoutSession.skipExercise',
      press(workout) {
        const { sessionId, third } = shown(workout);
        return workout.writes.skipExercise({ sessionId, sessionExerciseId: third.id, value: true });
      },
      held: (trainee) => exercisesOf(trainee)[2]?.skippedAt !== null,
      done: true,
    },
  ],
  [
    'a set more',
    {
      procedure: 'workoutSession.editExercises',
      press(workout) {
        const { sessionId, second } = shown(workout);
        workout.writes.changeRows(sessionId, second.id, 'working', 'add');
      },
      held: (trainee) => exercisesOf(trainee)[1]?.addedSets,
      done: 1,
    },
  ],
  [
    'another order',
    {
      procedure: 'workoutSession.reorderExercises',
      press(workout) {
        const { sessionId, first, second } = shown(workout);
        // The order names every exercise of the workout, so those after the first two are carried
        // along unchanged.
        const others = workout.shown.get()?.session?.exercises.slice(2) ?? [];
        const order = [second, first, ...others].map(({ id }) => id);
        return workout.writes.reorderExercises({ sessionId, order });
      },
      // Gives the position of the first exercise that has sets. The seed logged sets for the first
      // one only, so this is 0 before the move and 1 after it; -1 would mean that the sets were
      // lost.
      held: (trainee) =>
        exercisesOf(trainee)
          .map(({ sets }) => sets.length > 0)
          .indexOf(true),
      done: 1,
    },
  ],
  [
    'the end',
    {
      procedure: 'workoutSession.finish',
      // Goes through endWorkout, not straight to the writes. The seed leaves exercises undone,
      // hence a partial completion.
      press: (workout) => endWorkout(workout, { sessionId: shown(workout).sessionId, effortRating: null }),
      held: (trainee) => there(trainee)?.status,
      done: 'completed_partial',
    },
  ],
  [
    'a rating',
    {
      procedure: 'workoutSession.rate',
      press: (workout) =>
        workout.writes.rate({
          sessionId: shown(workout).sessionId,
          effortRating: 4,
          effortRatingSource: 'user',
        }),
      held: (trainee) => there(trainee)?.effortRating,
      done: 4,
    },
  ],
  [
    'a note',
    {
      procedure: 'workoutSession.saveNote',
      press: (workout) =>
        workout.writes.saveNote({
          sessionId: shown(workout).sessionId,
          option: 'pain',
          sessionExerciseId: null,
          text: 'הברך כואבת',
        }),
      // The note is kept beside the session in the workout's record, not within it.
      held: ({ workouts }) => workouts.at(-1)?.note?.text,
      done: 'הברך כואבת',
    },
  ],
];
for (const [name, write] of changes) testEveryFailure(name, running(write));

testEveryFailure('a workout that begins', {
  procedure: 'workoutSession.start',
  seeds: ['joined'],
  useHands() {
    useActiveWorkoutSession();
    return useLiveWorkout();
  },
  // Ready means that the answer is known, even if it is that no workout runs, as here before the
  // press.
  isReady: (workout) => workout.shown.get() !== undefined,
  // Each start draws a new command key, so the key can't tie a second press to the first. The
  // check for a session does that: once one is shown, pressing again starts nothing.
  press: (workout) =>
    workout.shown.get()?.session ||
    workout.writes.start({
      commandKey: randomUUID(),
      exercises: [{ slotIndex: 1, name: 'מתח', targetSets: 3 }],
    }),
  // Lists every workout, so a second one started by mistake would show as a second status.
  held: ({ workouts }) => workouts.map(({ session }) => session.status),
  done: ['in_progress'],
  // Somebody waits for it, and presses again.
  isForgotten: true,
});

testEveryFailure('a run that begins', {
  procedure: 'training.startCardio',
  seeds: ['joined'],
  useHands() {
    useLiveWorkout();
    return useStartCardio();
  },
  // Waits for the answer and yields true only for the status 'started'; any other status counts as
  // false.
  press: async ({ mutateAsync }) => (await mutateAsync({ templateId: 'steady' })).status === 'started',
  held: ({ workouts }) => workouts.map(({ session }) => session.status),
  done: ['in_progress'],
  isForgotten: true,
});

/**
 * The first entry completes the name of the test, and the second is the procedure without its
 * 'workoutSession.' prefix, which the loop adds.
 */
const leftOpen: [name: string, procedure: string, press: (hands: LeftOpen) => unknown, done: unknown][] = [
  ['is kept', 'confirmPartial', ({ keep, pending }) => keep(pending?.id ?? ''), ['completed_partial', true]],
  ['is thrown away', 'discard', ({ discard, pending }) => discard(pending?.id ?? ''), []],
  [
    'is gone on with',
    'resumePartial',
    ({ writes, pending }) => writes.resume({ sessionId: pending?.id ?? '' }),
    ['in_progress', false],
  ],
];
for (const [name, procedure, press, done] of leftOpen) {
  testEveryFailure(`a workout that was left open and ${name}`, {
    procedure: `workoutSession.${procedure}`,
    seeds: ['leftOpenWorkout'],
    useHands: useLeftOpen,
    isReady: ({ isKnown }) => isKnown,
    press,
    // Flattened, so one workout gives its status and whether its reason is confirmed, side by
    // side. A discarded workout leaves no record and so an empty list.
    held: ({ workouts }) => workouts.flatMap(({ session }) => [session.status, session.reasonConfirmed]),
    done,
    // Somebody waits for that one, and presses again.
    isForgotten: name === 'is gone on with',
  });
}
