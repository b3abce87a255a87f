/*
 * Builds the workout screen from a session and a programme and checks the cards: their state,
 * targets, rests, warm-up and the sets that lead up to the load. The helpers make a plan and slots
 * that are tied together by the exercise's name, so a name has to be spelt alike in both. The last
 * tests check the ramp's loads by themselves, and that a rest reads the same in the other views of
 * the programme.
 */
import type { Exercise, PrescribedExercise } from '@/contracts/exercises/prescription';
import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { plannedRest } from '@/domain/program/planSession';
import { buildEffort } from '@/domain/program/view/reasons';
import { buildExercises } from '@/domain/program/week/exerciseRows';
import { buildWorkoutPlan } from '@/domain/program/workoutPlan';
import { durationLabel } from '@/domain/words/durations';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { sampleExercise, sampleProgram, sampleProgramSession } from '@/testing/sampleTraining';
import { sampleSet, sampleSlot, sampleWorkout } from '@/testing/sampleWorkout';
import { buildSessionScreenView, sessionProgress } from './screenView';
import { slotTarget } from './slotTarget';
import { rampRungs } from './warmupRamp';

const SKIPPED_AT = '2026-03-01T16:20:00.000Z';

/**
 * Changes are laid over the sample's prescription, so whatever a case doesn't name, such as the 12
 * repetitions expected below, comes from the sample.
 */
const planned = (name: string, changes: Partial<PrescribedExercise> = {}): Exercise =>
  sampleExercise({
    name,
    prescribed: { ...(sampleExercise().prescribed as PrescribedExercise), ...changes },
  });

const programOf = (...exercises: Exercise[]) =>
  sampleProgram({ sessions: [sampleProgramSession({ exercises })] });

/**
 * Sets and rest are null unless a case gives them, so that they have to come from the plan. The
 * planned and the performed name are the same until a case swaps the exercise.
 */
const slot = (slotIndex: number, name: string, changes: Parameters<typeof sampleSlot>[0] = {}) =>
  sampleSlot({
    id: `slot-${slotIndex}`,
    slotIndex,
    plannedName: name,
    performedName: name,
    targetSets: null,
    restSeconds: null,
    ...changes,
  });

const cardsOf = (view: ReturnType<typeof buildSessionScreenView>) =>
  view.sections.flatMap(({ exercises }) => exercises);

test('exercises are matched by name, in order, and the first open one is current', () => {
  const program = programOf(
    planned('סקוואט', { sets: 2, restSeconds: 60 }),
    planned('חתירה', { sets: 4, restSeconds: 120 }),
    planned('סקוואט', { sets: 5 }),
  );
  // The plan's order is squat, row, squat, and today the row comes first. Slot 1 finds its 4 sets
  // by name, slot 2 takes the first squat's 2, and slot 3 matches in place with 5. Slot 2's own
  // rest of 45 goes before the planned 60. The added exercise has no planned row, hence no rest.
  const exercises = [
    slot(1, 'חתירה', { muscleGroup: 'Lats', skippedAt: SKIPPED_AT, sets: [sampleSet()] }),
    slot(2, 'סקוואט', { sets: [sampleSet(), sampleSet()], restSeconds: 45 }),
    slot(3, 'סקוואט'),
    slot(4, 'משלי', { userAdded: true, muscleGroup: null }),
  ];
  const view = buildSessionScreenView(sampleWorkout({ exercises, workingSetCount: 3 }), program);
  expect(
    cardsOf(view).map((card) => [card.slotIndex, card.state, card.targetCount, card.restSeconds]),
  ).toEqual([
    [1, 'skipped', 4, 120],
    [2, 'done', 2, 45],
    [3, 'current', 5, 120],
    [4, 'upcoming', 3, null],
  ]);
  expect(view.sections.map(({ title }) => title)).toEqual(['רחב גבי', 'ירך קדמית', 'עוד תרגילים']);
  // The skipped exercise counts with the one set that was done, not with its 4. Otherwise the
  // workout could never be complete.
  expect(view.plannedSetCount).toBe(1 + 2 + 5 + 3);
  // 3 of 11 is 27.27 %, told as a whole number.
  expect(sessionProgress(view)).toEqual({ ratio: 3 / 11, percent: 27 });
});

test('what is added to a cardio workout counts repetitions, with a weight', () => {
  const exercises = [
    slot(1, 'אופניים', { targetSets: 1, targetHoldSeconds: 600 }),
    slot(2, 'לחיצת כתפיים', { userAdded: true, targetReps: 10 }),
  ];
  const cards = cardsOf(buildSessionScreenView(sampleWorkout({ kind: 'cardio', exercises }), null));
  // The kind of the workout doesn't make each exercise a timed one. The ride has its 600 seconds
  // in reps, as timed rows do, while the added press has 10 repetitions there.
  expect(cards.map(({ workingRows: [row] }) => [row?.cardio, row?.hold, row?.reps])).toEqual([
    [true, true, 600],
    [undefined, false, 10],
  ]);
});

test('without a plan an exercise has one open set, and progress counts exercises', () => {
  const workout = sampleWorkout({
    exercises: [slot(1, 'סקוואט')],
    plannedExercises: 5,
    completedExercises: 2,
  });
  const view = buildSessionScreenView(workout, null);
  // A null target means that the number of sets is open, and one row is still offered to log.
  expect(cardsOf(view)[0]).toMatchObject({ targetCount: null, restSeconds: null, prepGroups: [] });
  expect(cardsOf(view)[0]?.workingRows).toHaveLength(1);
  // 2 of 5 exercises, from the session's own counts, as no number of sets is known to measure
  // against.
  expect(sessionProgress(view)).toEqual({ ratio: 0.4, percent: 40 });
});

// Today's target replaces the planned one, even repetitions for a hold. The third case is the
// exception: the exercise is planned in repetitions and is still the same one, so the 45 seconds
// are ignored and the planned 12 stay. The fourth has the same 45 on a swapped exercise, where
// they do count.
test.each([
  ['repetitions of today', { targetReps: 10 }, { holdSeconds: 30, repRange: null }, [10, null]],
  ['a longer hold', { targetHoldSeconds: 45 }, { holdSeconds: 30, repRange: null }, [null, 45]],
  ['no hold where there was none', { targetHoldSeconds: 45 }, {}, [12, null]],
  [
    'a hold in place of repetitions',
    { targetHoldSeconds: 45, swappedAt: SKIPPED_AT, performedExerciseId: 'plank' },
    {},
    [null, 45],
  ],
])('a slot may ask for %s', (_, changes, plan, [reps, hold]) => {
  const [exercise] = [planned('סקוואט', plan)];
  const { rows } = slotTarget(slot(1, 'סקוואט', changes), { exercise });
  expect([rows?.repRange?.max ?? null, rows?.holdSeconds]).toEqual([reps, hold]);
});

test('another exercise in the slot keeps the repetitions and loses the load', () => {
  const swapped = slot(1, 'סקוואט', {
    swappedAt: SKIPPED_AT,
    performedExerciseId: 'other',
    performedName: 'לאנג׳',
  });
  const [card] = cardsOf(
    buildSessionScreenView(sampleWorkout({ exercises: [swapped] }), programOf(planned('סקוואט'))),
  );
  expect(card).toMatchObject({ name: 'לאנג׳', swappedFromName: 'סקוואט' });
  // The 12 repetitions are those of the planned exercise. Its load says nothing about what another
  // exercise can take, so none is filled in.
  expect(card?.workingRows[0]).toMatchObject({ targetRepsCount: 12, loadKg: null });
});

test('the workout warms up before whichever exercise comes first today, and ramps up to its load', () => {
  const program = programOf(
    planned('אופניים', { setKind: 'warmup', sets: 1, repRange: null, holdSeconds: 300, loadKg: null }),
    planned('סקוואט', { loadStepKg: null }),
    planned('לחיצה', { loadKg: 20, loadStepKg: 5 }),
  );
  // For each card, the name of the workout's warm-up, if it is shown there, and the loads of the
  // sets that lead up to the work.
  const viewOf = (first: Parameters<typeof sampleSlot>[0] = {}, second: typeof first = {}) =>
    cardsOf(
      buildSessionScreenView(
        sampleWorkout({ exercises: [slot(1, 'סקוואט', first), slot(2, 'לחיצה', second)] }),
        program,
      ),
    ).map(({ sessionWarmup, prepGroups }) => [
      sessionWarmup?.name ?? null,
      prepGroups.flatMap(({ rows }) => rows.map(({ loadKg }) => loadKg)),
    ]);
  // 30 and 45 are the ramp to 60 kg. The second exercise has a load as well but gets no ramp,
  // since only the first one is led up to.
  expect(viewOf()).toEqual([
    ['אופניים', [30, 45]],
    [null, []],
  ]);
  // With the first exercise skipped, both the warm-up and the ramp move on to the next, now with
  // 10 and 15 on the way to its 20 kg.
  expect(viewOf({ skippedAt: SKIPPED_AT })).toEqual([
    [null, []],
    ['אופניים', [10, 15]],
  ]);
  // Nor does it come back with another first exercise, once it was skipped.
  expect(viewOf({ skippedAt: SKIPPED_AT, skippedWarmupSets: 1 })[1]).toEqual([null, [10, 15]]);
  // Whoever starts without the ramp isn't sent back to it.
  expect(viewOf({ sets: [sampleSet()] })[0]).toEqual(['אופניים', []]);
  // Without equipment there is no load to ramp up to, but the warm-up stays.
  expect(viewOf({ equipment: ['body only'] })[0]).toEqual(['אופניים', []]);
});

test('a ramp of the programme has the load that it suggests, unless another exercise has come in', () => {
  const program = programOf(
    planned('סקוואט', { setKind: 'ramp_up', sets: 2, loadKg: null, suggestedStartKg: 20 }),
    planned('סקוואט'),
  );
  const loadsOf = (changes: Parameters<typeof sampleSlot>[0]) =>
    cardsOf(buildSessionScreenView(sampleWorkout({ exercises: [slot(1, 'סקוואט', changes)] }), program))
      .flatMap(({ prepGroups }) => prepGroups.flatMap(({ rows }) => rows))
      .map(({ loadKg }) => loadKg);
  // The programme's ramp sets have no load of their own, so both take the suggested 20 kg. The
  // suggestion was made for the planned exercise and goes when another one takes the slot.
  expect(loadsOf({})).toEqual([20, 20]);
  expect(loadsOf({ swappedAt: SKIPPED_AT, performedExerciseId: 'other' })).toEqual([null, null]);
});

test('a ride in the place of the first exercise needs nothing that leads up to it, and may be swapped on', () => {
  const program = programOf(
    planned('הליכה', { setKind: 'warmup', sets: 1, repRange: null, holdSeconds: 300, loadKg: null }),
    planned('סקוואט', { setKind: 'ramp_up', sets: 2 }),
    planned('סקוואט'),
  );
  // A swap to an exercise of the cardio category with a hold of ten minutes. Its equipment isn't
  // body weight, so that can't be why the ramp is gone.
  const ride = {
    swappedAt: SKIPPED_AT,
    performedExerciseId: 'bike',
    targetHoldSeconds: 600,
    equipment: ['machine'],
    metadata: { category: 'cardio' } as WorkoutSessionExercise['metadata'],
  };
  const cardOf = (changes: Parameters<typeof sampleWorkout>[0]) =>
    cardsOf(buildSessionScreenView(sampleWorkout(changes), program))[0];
  // The same programme without the swap does have a ramp, which shows that the empty list below is
  // due to the ride.
  expect(cardOf({ exercises: [slot(1, 'סקוואט')] })?.prepGroups).toHaveLength(1);
  expect(cardOf({ exercises: [slot(1, 'סקוואט', ride)] })).toMatchObject({ prepGroups: [], canSwap: true });
  // In a workout that is cardio as a whole the ride can't be swapped, unlike one that merely
  // stands in for a lift.
  expect(cardOf({ kind: 'cardio', exercises: [slot(1, 'אופניים')] })?.canSwap).toBe(false);
});

test.each([
  [60, null, [30, 45]],
  [42.5, null, [20, 30]],
  [3, null, [2.5, 2.5]],
  [2, null, [2, 2]],
  [20, 5, [10, 15]],
  [null, null, [null, null]],
])('the way up to %s kg in steps of %s', (load, step, loads) => {
  expect(rampRungs(load, step).map(({ loadKg }) => loadKg)).toEqual(loads);
});

test('a planned rest is long enough to be one', () => {
  // 60 is raised to 90, 120 stays, and a rest that wasn't planned isn't made up.
  expect([null, 60, 120].map(plannedRest)).toEqual([null, 90, 120]);
});

test.each([60, 120])(
  'a planned rest of %s seconds is told everywhere as the workout will keep it',
  (restSeconds) => {
    const program = programOf(planned('סקוואט', { restSeconds }));
    const [session = sampleProgramSession()] = program.sessions;
    const [card] = cardsOf(
      buildSessionScreenView(sampleWorkout({ exercises: [slot(1, 'סקוואט')] }), program),
    );
    // The other views are held against the card's rest and not against the planned figure, so one
    // that showed the plain 60 where the workout keeps 90 would fail. With 120 both figures agree.
    const rest = card?.restSeconds ?? 0;
    expect(buildWorkoutPlan(session)[0]?.rows[0]?.rest).toBe(SESSION_COPY.planRest(rest));
    expect(buildExercises(program, session, 0)[0]?.rest).toBe(durationLabel(rest));
    expect(buildEffort(program)?.rest).toBe(durationLabel(rest));
  },
);
