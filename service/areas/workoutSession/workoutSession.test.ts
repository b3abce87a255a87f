import { randomUUID } from 'node:crypto';
import type { TraineeApiClient } from '@/contracts/client';
import { testAt } from '@/testing/testAt';
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';
import { exerciseOfKey } from '../exercises/catalogue';
import { idOf } from '../exercises/exerciseRecords';
import { usualLoadOf } from './newLoad';

const exercise = (nameEn: string) => {
  const found = exerciseOfKey(nameEn);
  if (!found) throw new Error(nameEn);
  return { exerciseId: idOf(found), name: found.nameHe };
};
const SQUAT = exercise('Barbell Back Squat');
const PRESS = exercise('Machine Chest Press');
const PLANK = exercise('Plank');

const key = () => `test-${randomUUID()}`;

async function begin(api: TraineeApiClient) {
  const { program } = await api.training.current({});
  const { session } = await api.workoutSession.start({
    commandKey: key(),
    workoutPlanId: program?.id,
    planSessionIndex: 1,
    planSessionTitle: program?.sessions[1]?.title,
    exercises: [
      { slotIndex: 1, ...SQUAT, targetSets: 3 },
      { slotIndex: 3, ...PRESS, targetSets: 3 },
    ],
  });
  const [squat, press] = session.exercises.map(({ id }) => id);
  if (!squat || !press) throw new Error('no slots');
  return { sessionId: session.id, squat, press };
}

testAt('noon', 'night')('a workout from its start to its place in the history', async () => {
  const { api } = signedInWith('joined');
  const { sessionId, squat, press } = await begin(api);
  const log = { sessionId, commandKey: key(), sessionExerciseId: squat, reps: 8, loadKg: 60 };
  const first = await api.workoutSession.logSet(log);
  const repeated = await api.workoutSession.logSet(log);
  expect(repeated.setId).toBe(first.setId);
  expect(repeated.session.exercises).toEqual(first.session.exercises);
  await expect(api.workoutSession.logSet({ ...log, reps: 9 })).rejects.toMatchObject({
    code: 'SET_COMMAND_KEY_CONFLICT',
  });
  const warmup = { ...log, commandKey: key(), loadKg: 20, setKind: 'warmup' as const };
  const second = await api.workoutSession.logSet(warmup);
  await api.workoutSession.editSet({ sessionId, setId: first.setId ?? '', loadKg: 62.5 });
  await api.workoutSession.logSet({ ...log, commandKey: key(), sessionExerciseId: press, reps: 10 });
  const { session } = await api.workoutSession.deleteSet({ sessionId, setId: second.setId ?? '' });
  expect(session).toMatchObject({ completedExercises: 2, workingSetCount: 2, workingVolumeKg: 1100 });
  expect(session.exercises[0]?.sets).toMatchObject([{ setIndex: 1, reps: 8, loadKg: 62.5 }]);
  // A late repetition doesn't bring it back.
  expect((await api.workoutSession.logSet(warmup)).session.exercises).toEqual(session.exercises);
  await api.workoutSession.logSet({ ...warmup, commandKey: key() });

  const { session: finished } = await api.workoutSession.finish({ sessionId });
  expect(finished).toMatchObject({ status: 'completed', completionReason: 'user_finished' });
  expect(await api.workoutSession.finish({ sessionId, effortRating: 3 })).toMatchObject({
    session: { finalizedAt: finished.finalizedAt, effortRating: 3 },
  });
  await api.workoutSession.rate({ sessionId, effortRating: 4, effortRatingSource: 'user' });
  expect((await api.workoutSession.get({ sessionId })).session.effortRating).toBe(4);
  expect(await api.workoutSession.active()).toEqual({ session: null });

  const training = await api.training.current({});
  expect(training.todayTraining).toMatchObject({ state: 'completed', sessionIndex: 1, sessionId });
  expect(training.program?.sessions[1]?.completion).toMatchObject({ state: 'completed', timesThisWeek: 1 });
  expect(training.trainingHistory?.entries).toMatchObject([{ id: sessionId, workingSetCount: 2 }]);
  expect(training.completedSets).toHaveLength(2);
  expect((await api.progress.summary({ rangeDays: 7 })).cumulativeVolumeKg).toBe(1100);

  const unseen = async () => (await api.journey.get()).awards.filter((award) => award.unseen);
  expect(await unseen()).toMatchObject([{ key: 'first-workout', progress: null }]);
  await api.journey.acknowledgeAward({ awardKey: 'first-workout' });
  expect(await unseen()).toEqual([]);

  await api.workoutSession.discard({ sessionId });
  const afterwards = await api.training.current({});
  expect(afterwards.program?.sessions[1]?.completion.state).toBe('not_started');
});

test('what is added during a workout goes before the walk at its end, and after one that has begun', async () => {
  const { api } = signedInWith('joined');
  const names = [SQUAT, exercise('Brisk Walk')];
  const { session } = await api.workoutSession.start({
    commandKey: key(),
    exercises: names.map((one, place) => ({ slotIndex: place + 1, ...one })),
  });
  const sessionId = session.id;
  const add = (target: typeof PLANK) =>
    api.workoutSession.addExercise({
      sessionId,
      commandKey: key(),
      target: { kind: 'catalogue', ...target },
    });
  const walk = session.exercises[1]?.id ?? '';
  expect((await add(PLANK)).session.exercises).toMatchObject([
    {},
    { slotIndex: 2 },
    { id: walk, slotIndex: 3 },
  ]);
  await api.workoutSession.logSet({
    sessionId,
    commandKey: key(),
    sessionExerciseId: walk,
    reps: 1,
    durationSeconds: 300,
  });
  expect((await add(PRESS)).session.exercises).toMatchObject([{}, {}, { id: walk }, { slotIndex: 4 }]);
});

test('exercises are swapped, added, ordered and removed, each command once', async () => {
  const { api } = signedInWith('joined');
  const { sessionId, squat, press } = await begin(api);
  const add = { sessionId, commandKey: key(), target: { kind: 'catalogue' as const, ...PLANK } };
  await api.workoutSession.addExercise(add);
  const { session } = await api.workoutSession.addExercise(add);
  expect(session).toMatchObject({
    plannedExercises: 3,
    exercises: [{}, {}, { slotIndex: 4, userAdded: true }],
  });
  const plank = session.exercises[2]?.id ?? '';
  expect(session.exercises[2]).toMatchObject({ targetHoldSeconds: 30, targetReps: null, addedSets: 0 });
  // Nobody does a plank for so many repetitions. What the programme asks for counts again with its own exercise.
  for (const [place, chosen, targetReps, targetHoldSeconds] of [
    [2, PRESS, 8, null],
    [2, PLANK, null, 30],
    [0, PLANK, null, 30],
    [0, SQUAT, null, null],
  ] as const) {
    const sessionExerciseId = place === 0 ? squat : plank;
    const target = { kind: 'catalogue' as const, ...chosen };
    const swapped = await api.workoutSession.swap({ sessionId, sessionExerciseId, target });
    expect(swapped.session.exercises[place]).toMatchObject({ targetReps, targetHoldSeconds });
  }

  await api.workoutSession.swap({
    sessionId,
    sessionExerciseId: squat,
    target: { kind: 'free_text', name: 'קפיצות' },
  });
  await api.workoutSession.editExercises({
    sessionId,
    order: [plank, press, squat],
    slots: [{ sessionExerciseId: press, addedSets: 2, restSeconds: 45, supersetWithNext: true }],
  });
  const rows = { sessionExerciseId: press, importLegacyRows: true as const };
  await api.workoutSession.editExercises({ sessionId, slots: [{ ...rows, addedSets: 1 }] });
  await api.workoutSession.editExercises({ sessionId, slots: [{ ...rows, addedSets: 5 }] });
  const left = await api.workoutSession.removeExercise({ sessionId, sessionExerciseId: plank });
  expect(left.session.exercises).toMatchObject([
    { id: press, slotIndex: 1, addedSets: 1, restSeconds: 45, legacyRowsImported: true },
    { id: squat, slotIndex: 2, performedName: 'קפיצות', performedIdentity: { source: 'user_text' } },
  ]);
});

test('what cannot be done is refused with its reason and changes nothing', async () => {
  const { api, trainee } = signedInWith('joined', 'injured');
  const { sessionId, squat, press } = await begin(api);
  const { workoutSession: calls } = api;
  const slot = { sessionId, sessionExerciseId: squat };
  const before = JSON.stringify(trainee.workouts[0]?.session.exercises);
  const harmful = { kind: 'catalogue' as const, ...SQUAT };
  const unknown = { ...harmful, exerciseId: randomUUID() };
  const exercises = [{ slotIndex: 1, name: 'סקוואט' }];
  const refusals: [Promise<unknown>, string][] = [
    [calls.start({ commandKey: key(), exercises }), 'ACTIVE_SESSION_EXISTS'],
    [calls.get({ sessionId: randomUUID() }), 'SESSION_NOT_FOUND'],
    [calls.deleteSet({ sessionId, setId: randomUUID() }), 'SET_NOT_FOUND'],
    [calls.swap({ ...slot, target: harmful }), 'SWAP_EXCLUDED'],
    [calls.addExercise({ sessionId, commandKey: key(), target: unknown }), 'SWAP_TARGET_NOT_FOUND'],
    [calls.reorderExercises({ sessionId, order: [squat, squat] }), 'SESSION_ORDER_STALE'],
    [
      calls.editExercises({
        sessionId,
        order: [press, squat],
        slots: [{ sessionExerciseId: randomUUID(), addedSets: 1 }],
      }),
      'SESSION_EXERCISE_NOT_FOUND',
    ],
    [calls.confirmPartial({ sessionId }), 'SESSION_NOT_FINALIZED'],
    [
      calls.saveNote({ sessionId, option: 'off_day', sessionExerciseId: squat, text: '' }),
      'SESSION_NOTE_SLOT',
    ],
  ];
  for (const [call, code] of refusals) await expect(call).rejects.toMatchObject({ code });
  expect(JSON.stringify(trainee.workouts[0]?.session.exercises)).toBe(before);

  await calls.finish({ sessionId });
  await expect(calls.skipExercise({ ...slot, value: true })).rejects.toMatchObject({
    code: 'SESSION_NOT_LIVE',
  });
  await api.training.rebuildProgram({});
  await expect(calls.resumePartial({ sessionId })).rejects.toMatchObject({ code: 'PLAN_SUPERSEDED' });
  const old = trainee.workouts[0]?.session.workoutPlanId;
  await expect(calls.start({ commandKey: key(), workoutPlanId: old, exercises })).rejects.toMatchObject({
    code: 'PLAN_SUPERSEDED',
  });
});

test('the last time is remembered: its sets are proposed, and a heavier one is a record', async () => {
  const { api, trainee } = signedInWith('trained');
  const { session: last } = trainee.workouts.at(-1) ?? {};
  const [slot] = last?.exercises ?? [];
  const { loadKg = 0 } = slot?.sets[0] ?? {};
  const planned = { exerciseId: slot?.performedExerciseId, name: slot?.performedName ?? '' };
  const { session } = await api.workoutSession.start({
    commandKey: key(),
    exercises: [{ slotIndex: 1, ...planned }],
  });
  const sessionId = session.id;
  const { entries } = await api.workoutSession.priorSets({ sessionId });
  expect(entries).toMatchObject([{ exerciseId: planned.exerciseId, sets: [{ ordinal: 1, loadKg }, {}, {}] }]);

  const sessionExerciseId = session.exercises[0]?.id ?? '';
  const heavier = (loadKg ?? 0) + 10;
  await api.workoutSession.logSet({
    sessionId,
    commandKey: key(),
    sessionExerciseId,
    reps: 5,
    loadKg: heavier,
  });
  await api.workoutSession.finish({ sessionId });
  const { records } = await api.workoutSession.records({ sessionId });
  expect(records).toMatchObject([{ sessionExerciseId, loadKg: heavier, reps: 5, previousLoadKg: loadKg }]);
});

test('an exercise in two places goes on in each from its own last sets, and breaks one record, over earlier workouts', async () => {
  const { api } = signedInWith('joined');
  const now = clock.now();
  const train = async (minute: number, loads: number[]) => {
    clock.set(new Date(now.getTime() + minute * 60_000));
    const exercises = loads.map((_, place) => ({ slotIndex: place + 1, ...SQUAT }));
    const { session } = await api.workoutSession.start({ commandKey: key(), exercises });
    const sessionId = session.id;
    const { entries } = await api.workoutSession.priorSets({ sessionId });
    for (const [place, loadKg] of loads.entries()) {
      const sessionExerciseId = session.exercises[place]?.id ?? '';
      await api.workoutSession.logSet({ sessionId, commandKey: key(), sessionExerciseId, reps: 5, loadKg });
    }
    await api.workoutSession.finish({ sessionId });
    const { records } = await api.workoutSession.records({ sessionId });
    return {
      before: entries.map(({ sets }) => sets[0]?.loadKg),
      records: records.map(({ previousLoadKg, loadKg }) => [previousLoadKg, loadKg]),
    };
  };
  expect(await train(0, [40, 50])).toEqual({ before: [], records: [] });
  expect(await train(1, [55, 60])).toEqual({ before: [40, 50], records: [[50, 60]] });
  clock.set(now);
});

test('a heavier load that was agreed to stands on the rows of the next workout, until it is lifted', async () => {
  const { api } = signedInWith('trained');
  const [offer] = (await api.training.offers({})).loads;
  await api.training.acceptLoadOffer({ exerciseKey: offer?.exerciseKey ?? '' });
  const { program } = await api.training.current({});
  const line = program?.sessions
    .flatMap(({ exercises }) => exercises)
    .find(({ prescribed }) => prescribed?.exerciseKey === offer?.exerciseKey);
  const exercises = [{ slotIndex: 1, name: line?.name ?? '', exerciseId: line?.metadata?.id, targetSets: 2 }];
  const startNext = async () => (await api.workoutSession.start({ commandKey: key(), exercises })).session;
  const now = clock.now();

  const next = await startNext();
  const loadKg = offer?.proposedLoadKg;
  expect(next.exercises[0]?.rowDefaults).toMatchObject([
    { ordinal: 1, loadKg },
    { ordinal: 2, loadKg },
  ]);
  clock.set(new Date(now.getTime() + 60_000));
  const slot = { sessionId: next.id, sessionExerciseId: next.exercises[0]?.id ?? '' };
  const swapTo = async (exerciseId: string, name: string) => {
    const target = { kind: 'catalogue' as const, exerciseId, name };
    return (await api.workoutSession.swap({ ...slot, target })).session.exercises[0]?.rowDefaults;
  };
  expect(await swapTo(PLANK.exerciseId, PLANK.name)).toBeUndefined();
  expect(await swapTo(line?.metadata?.id ?? '', line?.name ?? '')).toEqual(next.exercises[0]?.rowDefaults);
  await api.workoutSession.logSet({ ...slot, commandKey: key(), reps: 10, loadKg });
  await api.workoutSession.finish({ sessionId: next.id });
  expect((await startNext()).exercises[0]?.rowDefaults).toBeUndefined();
  clock.set(now);
});

test.each([
  [40, 45],
  [42.5, 42.5],
])(
  'after %d kg the coach takes %d for the next set, where it went up from 40 to 45 the last time',
  async (first, next) => {
    const { api, trainee } = signedInWith('joined');
    const log = async (...loads: number[]) => {
      const { sessionId, press } = await begin(api);
      for (const loadKg of loads) {
        const set = { sessionId, commandKey: key(), sessionExerciseId: press, reps: 10, loadKg };
        await api.workoutSession.logSet(set);
      }
      return sessionId;
    };
    const now = clock.now();
    await api.workoutSession.finish({ sessionId: await log(40, 45, 50) });
    clock.set(new Date(now.getTime() + 60_000));
    await log(first);
    const live = trainee.workouts.at(-1);
    const slot = live?.session.exercises[1];
    expect(live && slot && usualLoadOf(trainee, live, slot)).toBe(next);
    clock.set(now);
  },
);

test('what was lifted stays with its exercise, however often that is swapped', async () => {
  const { api, trainee } = signedInWith('joined');
  const { sessionId, squat } = await begin(api);
  const log = (slot: string, loadKg: number, workout = sessionId) =>
    api.workoutSession.logSet({
      sessionId: workout,
      commandKey: key(),
      sessionExerciseId: slot,
      reps: 8,
      loadKg,
    });
  const swapTo = async (exercise: typeof PLANK) => {
    const target = { kind: 'catalogue' as const, ...exercise };
    const { session } = await api.workoutSession.swap({ sessionId, sessionExerciseId: squat, target });
    return session.exercises.find(({ id }) => id === squat)?.muscleGroup;
  };
  await log(squat, 60);
  expect(await swapTo(PLANK)).toBe('abdominals');
  await log(squat, 10);
  await swapTo(PRESS);
  await log(squat, 90);
  await swapTo(SQUAT);
  const [live] = trainee.workouts;
  const [slot] = live?.session.exercises ?? [];
  expect(live && slot && usualLoadOf(trainee, live, slot)).toBe(60);
  await log(squat, 62.5);
  await api.workoutSession.finish({ sessionId });
  const { completedSets, weeklyMuscleSets } = await api.training.current({});
  expect(completedSets.map(({ exerciseName, loadKg }) => [exerciseName, loadKg])).toEqual([
    [SQUAT.name, 60],
    [SQUAT.name, 62.5],
    [PLANK.name, 10],
    [PRESS.name, 90],
  ]);
  expect(weeklyMuscleSets?.groups).toContainEqual(expect.objectContaining({ group: 'legs', done: 2 }));

  const now = clock.now();
  clock.set(new Date(now.getTime() + 60_000));
  const next = await begin(api);
  const { entries } = await api.workoutSession.priorSets({ sessionId: next.sessionId });
  expect(entries).toMatchObject([
    { exerciseId: SQUAT.exerciseId, sets: [{ loadKg: 60 }, { loadKg: 62.5 }] },
    { exerciseId: PRESS.exerciseId, sets: [{ loadKg: 90 }] },
  ]);
  await log(next.squat, 65, next.sessionId);
  await api.workoutSession.finish({ sessionId: next.sessionId });
  expect((await api.workoutSession.records({ sessionId: next.sessionId })).records).toMatchObject([
    { previousLoadKg: 62.5 },
  ]);
  clock.set(now);
});

test('a workout that ends without a set leaves the day as it was', async () => {
  const { api } = signedInWith('joined');
  const { todayTraining } = await api.training.current({});
  const { sessionId } = await begin(api);
  await api.workoutSession.finish({ sessionId });
  const after = await api.training.current({});
  expect(after.todayTraining).toEqual(todayTraining);
  expect(after.program?.sessions[1]?.completion.state).toBe('not_started');
});

test('a late repetition of its start doesn’t begin a workout again that was thrown away', async () => {
  const { api } = signedInWith('joined');
  const { start, discard, active } = api.workoutSession;
  const input = { commandKey: key(), exercises: [{ slotIndex: 1, name: 'מתח' }] };
  const { session } = await start(input);
  await discard({ sessionId: session.id });
  await start(input);
  expect(await active()).toEqual({ session: null });
});

test('a workout that was left open waits for the trainee to keep it, go on or drop it', async () => {
  const { api } = signedInWith('joined');
  const { sessionId, squat } = await begin(api);
  await api.workoutSession.logSet({ sessionId, commandKey: key(), sessionExerciseId: squat, reps: 8 });
  const now = clock.now();
  clock.set(new Date(now.getTime() + 24 * 3_600_000));
  expect((await api.workoutSession.get({ sessionId })).session.status).toBe('completed_partial');
  expect(await api.workoutSession.active()).toEqual({ session: null });
  expect((await api.workoutSession.pendingPartial()).session).toMatchObject({
    id: sessionId,
    status: 'completed_partial',
    completionReason: 'inactivity_timeout',
  });
  await api.workoutSession.resumePartial({ sessionId });
  expect((await api.workoutSession.active()).session?.id).toBe(sessionId);
  await api.workoutSession.logSet({ sessionId, commandKey: key(), sessionExerciseId: squat, reps: 6 });
  await api.workoutSession.finish({ sessionId });
  // Each set stands in the day on which it was done.
  expect((await api.training.current({})).completedSets).toMatchObject([{ reps: 6 }]);
  expect(await api.workoutSession.pendingPartial()).toEqual({ session: null });
  clock.set(now);

  const other = signedInWith('joined', 'leftOpenWorkout');
  const left = (await other.api.workoutSession.pendingPartial()).session;
  expect(left?.planSessionIndex).toEqual(expect.any(Number));
  await other.api.training.rebuildProgram({});
  expect(await other.api.workoutSession.pendingPartial()).toEqual({
    session: { ...left, planSessionIndex: null },
  });
  await other.api.workoutSession.confirmPartial({ sessionId: left?.id ?? '' });
  expect(await other.api.workoutSession.pendingPartial()).toEqual({ session: null });
});
