/*
 * Drives a trainee's programme through the API and checks what the training page, the offers and
 * the next workout say afterwards. A test signs in a trainee in a named state, lets days pass on
 * the shared clock, trains or answers an offer, and reads the page again. For the loads, legPress
 * reads what is asked and can begin the workout, while lift goes through a whole one. Beginning a
 * workout with them moves the clock by a day, so the order of their calls matters. Some tests
 * change the trainee's records directly, and the API then works with them.
 */
import { randomUUID } from 'node:crypto';
import type { TraineeGymSaveInput } from '@/contracts/exercises/gym';
import type { TraineeInjuryAnswers, TraineeKycAnswers, TraineeWeekday } from '@/contracts/intake/kyc';
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';
import { weekdayOf } from '../../days';
import { usualLoadOf } from '../workoutSession/newLoad';
import { renumbered } from './lighterWeeks';
import { daysFor } from './programs';

const TUESDAY = '2026-03-03';
beforeEach(() => clock.set(new Date(`${TUESDAY}T10:00:00Z`)));

/**
 * Counts from where the clock stands, so calls add up, and a negative number goes back. A day is
 * 86,400,000 milliseconds, which keeps the hour in UTC.
 */
const daysLater = (days: number) => clock.set(new Date(clock.now().getTime() + days * 86_400_000));

test("a week's sessions are skipped, moved and put back, and today follows", async () => {
  const { api } = signedInWith('trained');
  const today = async () => (await api.training.current({})).todayTraining;
  const states = async () =>
    (await api.training.current({})).program?.sessions.map(({ completion }) => completion.state);
  expect(await states()).toEqual(['completed', 'not_started', 'not_started']);

  await api.training.skipSession({ planSessionIndex: 1 });
  expect(await today()).toMatchObject({ state: 'rest' });
  await api.training.unskipSession({ planSessionIndex: 1 });
  expect(await today()).toMatchObject({ state: 'planned', sessionIndex: 1 });

  const move = (planSessionIndex: number, toDay: 'sun' | 'tue' | 'wed' | 'thu', localDate = TUESDAY) =>
    api.training.moveSession({ planSessionIndex, toDay, localDate });
  // Four refusals come before the move that succeeds. Thursday holds session 2, the second of
  // March is no longer today, session 0 is done, and there is no session 7. The sessionMoves read
  // further down hold a single move, so the refused ones left nothing behind.
  expect(await move(1, 'thu')).toEqual({ status: 'day_taken' });
  expect(await move(1, 'wed', '2026-03-02')).toEqual({ status: 'stale_day' });
  expect(await move(0, 'wed')).toEqual({ status: 'already_trained' });
  expect(await move(7, 'wed')).toEqual({ status: 'no_such_session' });
  expect(await move(1, 'wed')).toEqual({ status: 'moved' });
  expect(await today()).toMatchObject({ state: 'rest' });
  expect((await api.training.current({})).trainingHistory?.sessionMoves).toEqual([
    { sessionIndex: 1, weekday: 'wed' },
  ]);
  // Session 2 takes the Tuesday that session 1 has left. Session 1 can't go back as long as it is
  // there, which is why session 2 has to be put back first.
  expect(await move(2, 'tue')).toEqual({ status: 'moved' });
  expect(await api.training.unmoveSession({ planSessionIndex: 1, localDate: TUESDAY })).toEqual({
    status: 'day_taken',
  });
  await api.training.unmoveSession({ planSessionIndex: 2, localDate: TUESDAY });
  await api.training.unmoveSession({ planSessionIndex: 1, localDate: TUESDAY });
  expect(await today()).toMatchObject({ state: 'planned', sessionIndex: 1 });

  // On Wednesday the session of Tuesday counts as missed. Four days on it is Sunday, the first day
  // of another week, whose sessions are untouched.
  daysLater(1);
  expect(await states()).toEqual(['completed', 'missed_unresolved', 'not_started']);
  daysLater(4);
  expect(await states()).toEqual(['not_started', 'not_started', 'not_started']);
});

// The first session was done under the programme before. Were its workout tied to that programme
// alone, the new one would show the session as open or missed.
test('a programme that is built anew in the middle of a week leaves done what was done', async () => {
  const { api } = signedInWith('trained', 'injuredSince');
  expect(await api.training.rebuildProgram({})).toEqual({ status: 'active' });
  const { program } = await api.training.current({});
  expect(program?.sessions.map(({ completion }) => completion.state)).toEqual([
    'completed',
    'not_started',
    'not_started',
  ]);
});

test('what weeks were decided to be, and what was missed in them, holds under a new programme', async () => {
  const { api, trainee } = signedInWith('trained', 'missedWeek', 'reviewDue');
  const { reviewProposal } = await api.training.current({});
  await api.training.respondToReview({ proposalId: reviewProposal?.id ?? '', decision: 'accept' });
  await api.training.skipSession({ planSessionIndex: 1 });
  await api.training.moveSession({ planSessionIndex: 2, toDay: 'fri', localDate: TUESDAY });
  // Sums up the week of a date as the page shows it: the moves, and for each session its state and
  // the sets of its first working exercise. A date in the past gives the week it lies in, so a
  // change to what has gone by is noticed as well as one to the present.
  const week = async (localDate: string) => {
    const { program, trainingHistory } = await api.training.current({ localDate });
    const setsOf = (lines: NonNullable<typeof program>['sessions'][number]['exercises']) =>
      lines.find(({ prescribed }) => prescribed?.setKind === 'working')?.prescribed?.sets;
    return [
      trainingHistory?.sessionMoves,
      program?.sessions.map(({ completion, exercises }) => [completion.state, setsOf(exercises)]),
    ];
  };
  const weeks = () => Promise.all([TUESDAY, '2026-02-24'].map(week));
  const before = await weeks();
  expect(before).toEqual([
    [
      [{ sessionIndex: 2, weekday: 'fri' }],
      [
        ['missed_unresolved', 2],
        ['skipped', 2],
        ['not_started', 2],
      ],
    ],
    [
      [],
      [
        ['completed', 2],
        ['completed', 2],
        ['missed_unresolved', 2],
      ],
    ],
  ]);
  // The days stay as they were and the session length alone changes, so the skip, the move to
  // Friday, the missed sessions and the sets of both weeks must survive the rebuild.
  const { t01 } = trainee.answers;
  await api.training.rebuildProgram({ trainingAnswers: t01 && { ...t01, sessionLength: '45' } });
  expect(await weeks()).toEqual(before);
  // On other days, the session has its own again.
  await api.training.rebuildProgram({ preferredDays: ['sun', 'tue', 'sat'] });
  expect((await week(TUESDAY))[0]).toEqual([]);
});

test('who gets a programme on the last day of a week has all of its weeks before them, unless they train on it', async () => {
  // The seventh of March is a Saturday, the last day of a week that starts on Sunday. One trainee
  // has trained on it and the other hasn't, so on Sunday they stand in weeks 2 and 1.
  clock.set(new Date('2026-03-07T10:00:00Z'));
  const { api } = signedInWith('joined');
  const eager = signedInWith('joined', 'runningWorkout');
  await eager.api.workoutSession.finish({ sessionId: eager.trainee.workouts[0]?.session.id ?? '' });
  const week = async (one = api) => (await one.training.current({})).program?.currentWeek;
  const isOver = async () => (await api.training.offers({})).signals.map(({ kind }) => kind);
  daysLater(1);
  expect([await week(), await week(eager.api)]).toEqual([1, 2]);
  // From Sunday the eighth, 55 days lead to a Saturday, the 56th day and the last one of week 8.
  // One day more makes the count start over at 1, and the rotation is due.
  daysLater(55);
  expect([await week(), await isOver()]).toEqual([8, []]);
  daysLater(1);
  expect([await week(), await isOver()]).toEqual([1, ['block_rotation_due']]);
});

test('a session that was done stays done while it is done once more', async () => {
  const { api } = signedInWith('trained');
  const { program } = await api.training.current({});
  const { title: planSessionTitle = '' } = program?.sessions[0] ?? {};
  const { session } = await api.workoutSession.start({
    commandKey: 'once-more',
    workoutPlanId: program?.id,
    planSessionTitle,
    planSessionIndex: 0,
    exercises: [{ slotIndex: 1, name: 'סקוואט' }],
  });
  // The second workout is begun under its own commandKey and ended without a set. Neither its
  // running nor its empty end may take the place of the finished one in the state of session 0.
  const now = async () => (await api.training.current({})).program?.sessions[0]?.completion.state;
  expect(await now()).toBe('completed');
  await api.workoutSession.finish({ sessionId: session.id });
  expect(await now()).toBe('completed');
});

test('what the gym lacks is in no programme, and its lightest bar decides where one begins', async () => {
  const { api } = signedInWith('joined');
  const linesWith = async (equipment: string) => {
    const { program } = await api.training.current({});
    const lines = program?.sessions.flatMap(({ exercises }) => exercises) ?? [];
    return lines.filter(({ metadata }) => metadata?.equipment.includes(equipment));
  };
  // The save alone must show that the programme no longer fits the gym, and the rebuild that it
  // does again. Without the first check, a change that the freshness overlooks would go unnoticed,
  // as the rebuild follows in any case.
  const build = async (patch: TraineeGymSaveInput['patch']) => {
    await api.gym.save({ location: 'gym', patch });
    expect(await api.training.planFreshness({})).toMatchObject({ status: 'outdated' });
    await api.training.rebuildProgram({});
    expect(await api.training.planFreshness({})).toMatchObject({ status: 'current' });
  };
  await build({ bars: { state: 'present', value: ['womens_15'] } });
  const loads = (await linesWith('barbell')).map(({ prescribed }) => prescribed?.suggestedStartKg);
  expect(loads).toContain(15);
  await build({ bars: { state: 'absent' } });
  expect(await linesWith('barbell')).toEqual([]);
  await build({ machinePatterns: { state: 'present', value: ['squat'] } });
  expect((await linesWith('machine')).every(({ name }) => name === 'לחיצת רגליים')).toBe(true);
  await build({ cableStepKg: { state: 'absent' }, fixtures: { state: 'present', value: ['bench'] } });
  expect([...(await linesWith('cable')), ...(await linesWith('pull_up_bar'))]).toEqual([]);
});

test('training goes by the calendar: after midnight yesterday is over', async () => {
  const { api } = signedInWith('trained');
  // In UTC it is still Tuesday, but for the trainee, whose time zone is ahead, it is Wednesday. No
  // localDate is sent, so the server works out the date, and Tuesday's session is no longer
  // today's.
  clock.set(new Date(`${TUESDAY}T23:30:00Z`));
  expect(await api.training.current({})).toMatchObject({
    localDate: '2026-03-04',
    todayTraining: { state: 'rest' },
  });
});

test.each([
  ['shorter', 'prepareShortSession', { planSessionIndex: 1, minutes: 25 }],
  ['lighter', 'prepareLightSession', { planSessionIndex: 1 }],
] as const)(
  'a %s session is shown as it will run, and runs once, at the next start',
  async (_, prepare, input) => {
    const { api } = signedInWith('trained');
    const { program } = await api.training.current({});
    // Taken before anything is prepared, so these are the usual sets. The starts below send them
    // in full, and what makes the prepared workout smaller has to come from the server.
    const planned =
      program?.sessions[1]?.exercises.filter((one) => one.prescribed?.setKind === 'working') ?? [];
    const exercises = planned.map(({ name, prescribed }, place) => ({
      slotIndex: place + 1,
      name,
      targetSets: prescribed?.sets,
    }));
    const outcome = await api.training[prepare](input as never);
    expect(outcome).toMatchObject({ status: 'armed' });
    const shown = (await api.training.current({})).program?.sessions[1];
    expect(shown?.estimatedMinutes).toBe(outcome.status === 'armed' && outcome.minutes);
    const setsShown = shown?.exercises.reduce(
      (sum, { prescribed }) => sum + (prescribed?.setKind === 'working' ? prescribed.sets : 0),
      0,
    );

    const start = { workoutPlanId: program?.id, planSessionIndex: 1, exercises };
    // Begins a workout, counts the sets that it asks for, and discards it so that the next one can
    // begin. While it runs, nothing can be prepared. The callers hand in different command keys,
    // so that each call is a start of its own.
    const setsOf = async (commandKey: string) => {
      const { session } = await api.workoutSession.start({ ...start, commandKey });
      expect(await api.training[prepare](input as never)).toMatchObject({ reason: 'session_live' });
      await api.workoutSession.discard({ sessionId: session.id });
      return session.exercises.reduce((sum, { targetSets }) => sum + (targetSets ?? 0), 0);
    };
    // The first start uses the preparation up, so the second, on the same day, has the usual sets
    // again. These two calls must stay in this order.
    const prepared = await setsOf('prepared-start');
    const usual = await setsOf('usual-start');
    expect(prepared).toBeLessThan(usual);
    expect(setsShown).toBe(prepared);
    // `setsOf` has prepared nothing: a workout was running. What is prepared now is never begun.
    await api.training[prepare](input as never);
    daysLater(7);
    expect(await setsOf('next-week')).toBe(usual);
  },
);

test('cardio takes the place of the planned session', async () => {
  const { api } = signedInWith('trained');
  const offer = await api.training.cardioOptions({ trigger: 'choice' });
  expect(offer).toMatchObject({ status: 'ok', planSessionIndex: 1 });
  const start = { commandKey: 'cardio-start', templateId: 'combo' as const };
  const started = await api.training.startCardio(start);
  expect(await api.training.startCardio(start)).toEqual(started);
  if (started.status !== 'started') throw new Error(started.status);
  expect(started.session).toMatchObject({ kind: 'cardio', replacesPlanSessionIndex: 1 });
  expect(await api.training.cardioOptions({ trigger: 'choice' })).toEqual({ status: 'strength_open' });

  const sessionId = started.session.id;
  for (const { id } of started.session.exercises) {
    const set = {
      sessionId,
      commandKey: `cardio-${id}`,
      sessionExerciseId: id,
      reps: 1,
      durationSeconds: 600,
    };
    await api.workoutSession.logSet(set);
  }
  await api.workoutSession.finish({ sessionId });
  const { todayTraining, trainingHistory } = await api.training.current({});
  expect(todayTraining).toMatchObject({ state: 'completed', sessionIndex: 1 });
  expect(trainingHistory?.entries.at(-1)).toMatchObject({ kind: 'cardio', programSessionIndex: 1 });
});

test('a load that was mastered grows once the trainee agrees', async () => {
  const { api } = signedInWith('trained');
  const [offer] = (await api.training.offers({})).loads;
  const exerciseKey = offer?.exerciseKey ?? '';
  // Without an offer there is no number to compare, and the expectation fails.
  expect(offer?.proposedLoadKg).toBeGreaterThan(offer?.currentLoadKg ?? Infinity);
  expect(await api.training.acceptLoadOffer({ exerciseKey })).toEqual({ status: 'accepted' });
  expect(await api.training.acceptLoadOffer({ exerciseKey })).toEqual({ status: 'not_offered' });
  const { program } = await api.training.current({});
  const loads = program?.sessions
    .flatMap(({ exercises }) => exercises)
    .filter(({ prescribed }) => prescribed?.exerciseKey === exerciseKey && prescribed.setKind === 'working')
    .map(({ prescribed }) => prescribed?.loadKg);
  expect(new Set(loads)).toEqual(new Set([offer?.proposedLoadKg]));
});

type Sets = [reps: number, loadKg: number][];
const LEG_PRESS = 'Leg Press';

/** What the programme asks of the leg press, which it wants 10 to 12 times, and a workout that begins with it. */
async function legPress(
  { api }: Pick<ReturnType<typeof signedInWith>, 'api'>,
  exerciseKey = LEG_PRESS,
  sessionIndex?: number,
) {
  // The load is read here, when the helper is called. Whoever wants to see what a workout has
  // changed must call it again afterwards.
  const { program } = await api.training.current({});
  // Without a given session, the first one that has the exercise is taken. If none has it, the
  // index is -1, no line is found, and a start would send slot 0.
  const planSessionIndex =
    sessionIndex ??
    program?.sessions.findIndex(({ exercises }) =>
      exercises.some(({ prescribed }) => prescribed?.exerciseKey === exerciseKey),
    ) ??
    -1;
  const lines = program?.sessions[planSessionIndex]?.exercises ?? [];
  const working = lines.filter(({ prescribed }) => prescribed?.setKind === 'working');
  const line = working.find(({ prescribed }) => prescribed?.exerciseKey === exerciseKey);
  const start = async () => {
    // A start falls on the day after the clock's, so that workouts follow one another and don't
    // share a date. Slots count the working exercises from 1, with warm-ups left out.
    daysLater(1);
    const slotIndex = line ? working.indexOf(line) + 1 : 0;
    const exercise = { slotIndex, name: line?.name ?? '', exerciseId: line?.metadata?.id, targetSets: 1 };
    const session = { workoutPlanId: program?.id, planSessionIndex, exercises: [exercise] };
    return (await api.workoutSession.start({ commandKey: randomUUID(), ...session })).session;
  };
  const loadKg = line?.prescribed?.loadKg ?? line?.prescribed?.suggestedStartKg;
  return { planSessionIndex, loadKg, start };
}

async function lift(
  somebody: Pick<ReturnType<typeof signedInWith>, 'api'>,
  sets: Sets,
  exerciseKey?: string,
  sessionIndex?: number,
) {
  const { workoutSession } = somebody.api;
  // Goes through a whole workout: a day passes, the sets are logged to its one exercise in the
  // order given, and it is finished, so that the next reading can build on it. Random command keys
  // keep equal sets from being taken for one that was sent twice.
  const { start } = await legPress(somebody, exerciseKey, sessionIndex);
  const { id: sessionId, exercises } = await start();
  const sessionExerciseId = exercises[0]?.id ?? '';
  for (const [reps, loadKg] of sets) {
    await workoutSession.logSet({ sessionId, commandKey: randomUUID(), sessionExerciseId, reps, loadKg });
  }
  await workoutSession.finish({ sessionId });
}

// Asked are 10 to 12 repetitions. Eleven at 60 kg lie within, so no row is proposed and the page
// stays at 60. Eight are raised to 10 with the same load, six at 100 kg become 10 at 90, and
// fifteen come down to 12. Five at 100 kg after twelve at 70 don't make 100 the new load: it stays
// at 70.
test.each<[string, Sets[], proposed: [reps: number, loadKg: number] | null, pageKg: number]>([
  ['as the last time', [[[11, 60]]], null, 60],
  ['nearly as often: with the same load', [[[8, 60]]], [10, 60], 60],
  ['far less often: with a lighter one', [[[6, 100]]], [10, 90], 90],
  ['more often', [[[15, 60]]], [12, 60], 60],
  ['heavy after a time like this', [[[12, 70]], [[5, 100]]], [12, 70], 70],
  ['weaker than the time before', [[[12, 60]], [[5, 40]]], [10, 35], 35],
])('an exercise that was done %s goes on within what is asked', async (_, times, proposed, pageKg) => {
  const somebody = signedInWith('joined');
  for (const sets of times) await lift(somebody, sets);
  const { loadKg, start } = await legPress(somebody);
  expect(loadKg).toBe(pageKg);
  const [first] = (await start()).exercises[0]?.rowDefaults ?? [];
  expect(first ? [first.reps, first.loadKg] : null).toEqual(proposed);
});

test('a lighter session takes from the usual loads, and leaves them as they are', async () => {
  const somebody = signedInWith('joined');
  await lift(somebody, [[12, 65]]);
  for (const _ of ['once', 'again']) {
    const { planSessionIndex } = await legPress(somebody);
    // A prepared session holds for its own day, and lift begins on the day after the clock's. So
    // the clock goes a day ahead for the preparation and back again, and lift then arrives on the
    // prepared day.
    daysLater(1);
    await somebody.api.training.prepareLightSession({ planSessionIndex });
    daysLater(-1);
    expect((await legPress(somebody)).loadKg).toBe(65);
    // The ten at 50 kg belong to the lighter session and must not become the usual load. The
    // second round shows that they don't wear it down bit by bit either.
    await lift(somebody, [[10, 50]]);
  }
  expect((await legPress(somebody)).loadKg).toBe(65);
});

const MASTERED: Sets = Array(3).fill([12, 60]);

// The agreed load is 65 kg. Ten at 75 are within what is asked, so 75 comes next. Five at 65 are
// too few, and the load falls to 60. Five at 100 are too few as well, but with far more than was
// agreed, and 65 stays.
test.each([
  [10, 75, 75],
  [5, 65, 60],
  [5, 100, 65],
])(
  'a load that was agreed to gives way to what was lifted since: after %d × %d kg, %d',
  async (reps, liftedKg, nextKg) => {
    const somebody = signedInWith('joined');
    await lift(somebody, MASTERED);
    await somebody.api.training.acceptLoadOffer({ exerciseKey: LEG_PRESS });
    expect((await legPress(somebody)).loadKg).toBe(65);
    await lift(somebody, [[reps, liftedKg]]);
    expect((await legPress(somebody)).loadKg).toBe(nextKg);
  },
);

test.each([
  ['not quite as asked', [6, 4], 100],
  ['with a heavier load agreed to', [5, 5], 102.5],
])(
  'heavy sets and light ones of one exercise each go on from their own: %s',
  async (_, heavyReps, nextKg) => {
    const { api, trainee } = signedInWith('joined');
    // The plan in the trainee's records is changed in place, before a start reads it. The same
    // squat then stands in the session twice, for 5 repetitions and for 12, so its key alone can't
    // tell the two lines apart.
    const { plan } = trainee.training;
    const [session] = plan?.program.sessions ?? [];
    const squat = session?.exercises.find(({ prescribed }) => prescribed?.setKind === 'working');
    if (!session || !squat) throw new Error('no exercise');
    const ranges = [5, 12].map((reps) => ({ min: reps, max: reps }));
    session.exercises = ranges.map((repRange) => renumbered(squat, { sets: 2, repRange }));
    const start = async () => {
      daysLater(1);
      const exercise = { name: squat.name, exerciseId: squat.metadata?.id, targetSets: 2 };
      const exercises = ranges.map((_, place) => ({ ...exercise, slotIndex: place + 1 }));
      const planned = { workoutPlanId: plan?.program.id, planSessionIndex: 0, exercises };
      return (await api.workoutSession.start({ commandKey: randomUUID(), ...planned })).session;
    };
    const { id: sessionId, exercises } = await start();
    for (const [place, { id: sessionExerciseId }] of exercises.entries()) {
      // Place 0 is the heavy line at 100 kg, place 1 the light one at 60. Six and four make ten
      // repetitions in two sets, as many as asked, yet the second set falls short of 5, and the
      // load stays at 100.
      for (const reps of place ? [12, 12] : heavyReps) {
        const set = { sessionId, sessionExerciseId, reps, loadKg: place ? 60 : 100 };
        await api.workoutSession.logSet({ commandKey: randomUUID(), ...set });
      }
    }
    await api.workoutSession.finish({ sessionId });
    await api.training.acceptLoadOffer({ exerciseKey: squat.prescribed?.exerciseKey ?? '' });
    const next = (await start()).exercises.map(({ rowDefaults }) =>
      rowDefaults?.map(({ reps, loadKg }) => [reps, loadKg]),
    );
    expect(next).toEqual([Array(2).fill([5, nextKg]), Array(2).fill([12, 60])]);
  },
);

// The turns alternate between the days of `asked`, and a set without a load is done with what the
// page proposes. In the first row, the heavy day goes 32.5, 35, 37.5 and the light one 30, 32.5,
// 35, both by steps of 2.5 kg. In the third, sets of a single repetition at 82.5 and 75 kg bring
// the two days down to 62.5 and 55.
test.each<[string, asked: number[], done: [reps: number, loadKg?: number][], proposedKg: number[]]>([
  ['grow side by side', [5, 8], [[5], [8], [5], [8], [5], [8]], [32.5, 30, 35, 32.5, 37.5, 35]],
  ['grow though more is done', [5, 8], [[5], [13], [5], [13], [5], [13]], [32.5, 30, 35, 32.5, 37.5, 35]],
  [
    'sink at once for who is much weaker',
    [6, 10],
    [[6, 80], [10, 72.5], [1], [1], [6], [10]],
    [32.5, 70, 82.5, 75, 62.5, 55],
  ],
  [
    'sink together once weight is taken off',
    [5, 8],
    [[5, 100], [8, 90], [5, 75], [8]],
    [32.5, 87.5, 102.5, 65],
  ],
])('heavy days and light ones of one exercise %s', async (_, asked, done, proposedKg) => {
  const somebody = signedInWith('joined');
  const { plan } = somebody.trainee.training;
  const [session] = plan?.program.sessions ?? [];
  const squat = session?.exercises.find(({ prescribed }) => prescribed?.setKind === 'working');
  const exerciseKey = squat?.prescribed?.exerciseKey ?? '';
  if (!plan || !session || !squat) throw new Error('no exercise');
  // Each number in `asked` becomes a session with the squat as its sole exercise. Apart from that
  // the sessions are copies of the first one, so legPress and lift are told the index: a search by
  // key would stop at the first.
  plan.program.sessions = asked.map((reps) => ({
    ...session,
    exercises: [renumbered(squat, { sets: 3, repRange: { min: reps, max: reps } })],
  }));
  const proposed: unknown[] = [];
  for (const [turn, [reps, liftedKg]] of done.entries()) {
    const day = turn % asked.length;
    const { loadKg } = await legPress(somebody, exerciseKey, day);
    proposed.push(loadKg);
    await lift(somebody, Array(3).fill([reps, liftedKg ?? loadKg]), exerciseKey, day);
    await somebody.api.training.acceptLoadOffer({ exerciseKey });
  }
  expect(proposed).toEqual(proposedKg);
});

test('only dumbbells that are there are proposed', async () => {
  const exerciseKey = 'Dumbbell Shoulder Press';
  const somebody = signedInWith('joined');
  const { api, trainee } = somebody;
  const { t01 } = trainee.answers;
  const loadKg = async () => (await legPress(somebody, exerciseKey)).loadKg;
  const offered = async () => (await api.training.offers({})).loads.map((offer) => offer.proposedLoadKg);
  await lift(somebody, [[12, 16]], exerciseKey);

  // The bands make three dumbbells: steps of 1 from 0 and of 5 from 5, within 4 to 10 kg, which
  // leaves 4, 5 and 10.
  const bands = [
    { fromKg: 0, stepKg: 1 },
    { fromKg: 5, stepKg: 5 },
  ];
  const dumbbells = { state: 'present' as const, value: { minKg: 4, maxKg: 10, bands } };
  await api.training.rebuildProgram({ trainingAnswers: t01 && { ...t01, equipment: ['home_weights'] } });
  // The 16 kg that were lifted stay until the dumbbells at home are entered. Then the load comes
  // down to 10, the heaviest one there.
  expect(await loadKg()).toBe(16);
  await api.gym.save({ location: 'home', patch: { dumbbells } });
  expect(await loadKg()).toBe(10);
  const offers: unknown[] = [];
  // Fifteen repetitions with 4 kg earn the 5, and with 5 the 10, since there is nothing between
  // them. Beyond 10 there is no dumbbell, and so no offer.
  for (const kg of [4, 5, 10]) {
    await lift(somebody, Array(3).fill([15, kg]), exerciseKey);
    offers.push(await offered());
  }
  expect(offers).toEqual([[5], [10], []]);

  // The coach takes what the page proposes, also where nothing was lifted yet.
  const other = await legPress(somebody, 'Dumbbell Romanian Deadlift');
  const [slot] = (await other.start()).exercises;
  const live = trainee.workouts.at(-1);
  expect([other.loadKg, live && slot && usualLoadOf(trainee, live, slot)]).toEqual([5, 5]);
});

// From 25 kg the lighter form goes down to 20, the bar with nothing on it, and no further. The 15
// kg are below that bar already and stay as they are.
test.each([
  [25, 20],
  [15, 15],
])('the lighter form of %d kg on a bar of 20 is %d', async (usualKg, lighterKg) => {
  const exerciseKey = 'Barbell Back Squat';
  const somebody = signedInWith('joined');
  await lift(somebody, [[6, usualKg]], exerciseKey);
  const { planSessionIndex } = await legPress(somebody, exerciseKey);
  await somebody.api.training.prepareLightSession({ planSessionIndex });
  expect((await legPress(somebody, exerciseKey)).loadKg).toBe(lighterKg);
});

async function withPullUps() {
  const somebody = signedInWith('joined');
  const { program } = await somebody.api.training.current({});
  const exerciseIndex =
    program?.sessions[1]?.exercises.findIndex(
      ({ prescribed }) => prescribed?.exerciseKey === 'Lat Pulldown',
    ) ?? -1;
  const edit = { kind: 'swap_exercise' as const, sessionIndex: 1, exerciseIndex, exerciseKey: 'Pull-Up' };
  await somebody.api.planEdit.save({ edit, scope: 'from_now_on' });
  return somebody;
}

test('the weight that was hung on for pull-ups is told, too', async () => {
  const somebody = await withPullUps();
  await lift(somebody, [[10, 10]], 'Pull-Up');
  expect((await legPress(somebody, 'Pull-Up')).loadKg).toBe(10);
});

test('without a weight one goes on as the last time, until the programme asks for other repetitions', async () => {
  const somebody = await withPullUps();
  const [, session] = somebody.trainee.training.plan?.program.sessions ?? [];
  const proposed = async () => {
    // Begins a workout just to see its first row, and finishes it without a set, so that lift can
    // begin the next one.
    const { id: sessionId, exercises } = await (await legPress(somebody, 'Pull-Up')).start();
    await somebody.api.workoutSession.finish({ sessionId });
    return exercises[0]?.rowDefaults?.[0]?.reps;
  };
  const told: unknown[] = [];
  // A round takes the proposal before it lifts, so the proposal rests on the rounds before. At
  // first nothing was done, and nothing is proposed. After twelve repetitions the range goes from
  // 8–10 to 15–17, and 15 is proposed. After twelve once more the range is the same as before, and
  // no number is put forward.
  for (const min of [8, 15, 15]) {
    const repRange = { min, max: min + 2 };
    if (session) session.exercises = session.exercises.map((line) => renumbered(line, { repRange }));
    told.push(await proposed());
    await lift(somebody, [[12, 0]], 'Pull-Up');
  }
  expect(told).toEqual([undefined, 15, undefined]);
});

const hurt = (injury: TraineeInjuryAnswers) => ({ b05: { safety: 'injury' as const, injury } });

test.each<[string, Sets, TraineeKycAnswers, offered: number[]]>([
  ['one load', MASTERED, {}, [65]],
  [
    'several loads',
    [
      [12, 50],
      [12, 55],
      [12, 60],
    ],
    {},
    [],
  ],
  ['a knee that hurts', MASTERED, hurt({ regions: ['knee'], avoid: [] }), []],
  ['nothing heavy allowed', MASTERED, hurt({ regions: [], avoid: ['avoid_heavy_lifting'] }), []],
])('all repetitions with %s', async (_, sets, answers, offered) => {
  const { api, trainee } = signedInWith('joined');
  await lift({ api }, sets);
  // The answers change after the workout, so an injury has no part in what was lifted, and what it
  // holds back is the offer.
  Object.assign(trainee.answers, answers);
  expect((await api.training.offers({})).loads.map(({ proposedLoadKg }) => proposedLoadKg)).toEqual(offered);
});

test('a load that was too heavy is offered again only after a while', async () => {
  const somebody = signedInWith('joined');
  const offered = async () => (await somebody.api.training.offers({})).loads.length;
  // Six at 65 kg fall short of the 10 that are asked. 65 is also what three twelves at 60 would
  // earn, so the first two good workouts bring no offer, and the third does.
  await lift(somebody, [[6, 65]]);
  const counts: number[] = [];
  for (const _ of ['first', 'second', 'third']) {
    await lift(somebody, MASTERED);
    counts.push(await offered());
  }
  expect(counts).toEqual([0, 0, 1]);
});

test('offers that nobody takes leave room for those of the next workout', async () => {
  const somebody = signedInWith('joined');
  const keys = [LEG_PRESS, 'Barbell Back Squat', 'Lat Pulldown'];
  for (const key of keys)
    await lift(
      somebody,
      [
        [12, 40],
        [12, 40],
        [12, 40],
      ],
      key,
    );
  const { loads } = await somebody.api.training.offers({});
  // Three exercises were mastered, a day apart, and two are offered: the latest first, then the
  // one before it. The leg press, which was done first, has to make room.
  expect(loads.map(({ exerciseKey }) => exerciseKey)).toEqual(keys.slice(1).toReversed());
});

test('who has to train gently begins anew, and goes on from there, also once they are well', async () => {
  const somebody = signedInWith('joined');
  const { b05 } = somebody.trainee.answers;
  await lift(somebody, Array(3).fill([12, 45]));
  await somebody.api.training.acceptLoadOffer({ exerciseKey: LEG_PRESS });
  await lift(somebody, [[12, 140]]);
  Object.assign(somebody.trainee.answers, hurt({ regions: [], avoid: ['avoid_heavy_lifting'] }));
  await somebody.api.training.rebuildProgram({});
  // The 140 kg of the last workout don't carry over to the gentle programme, which asks for 45.
  // Fifteen at 55 then set the load to 55, and two more rebuilds leave it there, the second of
  // them with the old answers back in place.
  expect((await legPress(somebody)).loadKg).toBe(45);
  await lift(somebody, [[15, 55]]);
  expect((await legPress(somebody)).loadKg).toBe(55);
  await somebody.api.training.rebuildProgram({});
  expect((await legPress(somebody)).loadKg).toBe(55);
  Object.assign(somebody.trainee.answers, { b05 });
  await somebody.api.training.rebuildProgram({});
  expect((await legPress(somebody)).loadKg).toBe(55);
});

test('who has to train gently under the programme of before goes on from there, too', async () => {
  const somebody = signedInWith('joined');
  Object.assign(somebody.trainee.answers, hurt({ regions: [], avoid: ['avoid_heavy_lifting'] }));
  await lift(somebody, [[12, 60]]);
  expect((await legPress(somebody)).loadKg).toBe(60);
});

test('the lighter week after a break ends by itself, and its question once somebody trains', async () => {
  const somebody = signedInWith('trained', 'onBreak');
  const { api } = somebody;
  const usual = await setsPlanned(somebody);
  await api.training.acceptCoachSignal({ kind: 'return_from_break' });
  expect(await setsPlanned(somebody)).toBeLessThan(usual ?? 0);
  // The lighter week is over after seven days without an answer. The question whether to go back
  // to the usual is still open then, and a workout settles it.
  daysLater(7);
  expect(await setsPlanned(somebody)).toBe(usual);
  expect((await api.training.offers({})).signals).toMatchObject([{ kind: 'resume_after_break' }]);
  await lift(somebody, [[12, 60]]);
  expect((await api.training.offers({})).signals).toEqual([]);
});

test('who comes back after a break trains lighter, and then as before', async () => {
  const { api } = signedInWith('trained', 'onBreak');
  const sets = async () => {
    const { weeklyMuscleSets } = await api.training.current({});
    return weeklyMuscleSets?.groups.reduce((sum, { planned }) => sum + planned, 0) ?? 0;
  };
  const usual = await sets();
  const accept = async (kind: 'return_from_break' | 'resume_after_break') => {
    expect((await api.training.offers({})).signals).toMatchObject([{ kind }]);
    expect(await api.training.acceptCoachSignal({ kind })).toMatchObject({ status: 'accepted' });
  };
  await accept('return_from_break');
  expect(await sets()).toBeLessThan(usual);
  expect(await api.training.offers({})).toMatchObject({ signals: [], easedReturn: { until: '2026-03-10' } });
  daysLater(7);
  await accept('resume_after_break');
  expect(await sets()).toBe(usual);
  expect((await api.training.offers({})).signals).toEqual([]);
});

const setsPlanned = async ({ api }: ReturnType<typeof signedInWith>) =>
  (await api.training.current({})).weeklyMuscleSets?.groups.reduce((sum, { planned }) => sum + planned, 0);

test('the first week asks only for the sets of the days that are left of it', async () => {
  const somebody = signedInWith('joined');
  const left = await setsPlanned(somebody);
  daysLater(7);
  const whole = (await setsPlanned(somebody)) ?? 0;
  expect(left).toBeGreaterThan(0);
  expect(left).toBeLessThan(whole);
});

test('what was done before the programme changed was planned, too', async () => {
  const { api } = signedInWith('trained');
  // The new programme has its two sessions on Friday and Saturday, while this week's workout was
  // done under the old one. Its sets must count as planned, too, or some muscle would show more
  // done than planned. The filter keeps such groups, so a failure names them.
  await api.training.rebuildProgram({ sessionsPerWeek: 2, preferredDays: ['fri', 'sat'] });
  const { weeklyMuscleSets } = await api.training.current({});
  expect(weeklyMuscleSets?.groups.filter(({ planned, done }) => done > planned)).toEqual([]);
});

test('the programme tells the loads of the last time, from which a workout goes on', async () => {
  const loadOf = async (...pieces: Parameters<typeof signedInWith>) => {
    const { program } = await signedInWith(...pieces).api.training.current({});
    const lines = program?.sessions.flatMap(({ exercises }) => exercises) ?? [];
    const line = lines.find(
      ({ prescribed }) => prescribed?.exerciseKey === 'Leg Press' && prescribed.setKind === 'working',
    );
    return line?.prescribed?.suggestedStartKg;
  };
  expect([await loadOf('joined'), await loadOf('trained')]).toEqual([55, 65]);
});

test('a lighter week ends by itself', async () => {
  const somebody = signedInWith('trained', 'reviewDue');
  const usual = await setsPlanned(somebody);
  const { reviewProposal } = await somebody.api.training.current({});
  await somebody.api.training.respondToReview({ proposalId: reviewProposal?.id ?? '', decision: 'accept' });
  expect(await setsPlanned(somebody)).toBeLessThan(usual ?? 0);
  daysLater(7);
  expect(await setsPlanned(somebody)).toBe(usual);
});

test('a refreshed programme has some new exercises, and all others with their loads', async () => {
  const { api } = signedInWith('trainedLong');
  const [offer] = (await api.training.offers({})).loads;
  await api.training.acceptLoadOffer({ exerciseKey: offer?.exerciseKey ?? '' });
  const lines = async () => {
    const { program } = await api.training.current({});
    const working = program?.sessions.flatMap(({ exercises }) =>
      exercises.flatMap(({ prescribed }) => (prescribed?.setKind === 'working' ? prescribed : [])),
    );
    return { week: program?.currentWeek, working: working ?? [] };
  };
  const before = await lines();
  expect(before.week).toBeLessThan(8);
  expect((await api.training.offers({})).signals).toMatchObject([{ kind: 'block_rotation_due' }]);
  await api.training.acceptCoachSignal({ kind: 'block_rotation_due' });
  const { week, working } = await lines();
  expect(week).toBe(1);
  // Places are compared one by one, which works because an exchanged exercise takes the place of
  // the old one. refreshedSessions spares the first two of a session and picks every second one
  // from the third on, so of five at most two go and three stay.
  const kept = working.filter((line, place) => line.exerciseKey === before.working[place]?.exerciseKey);
  expect(kept.length).toBeGreaterThan(working.length / 2);
  expect(kept.length).toBeLessThan(working.length);
  expect(before.working).toEqual(expect.arrayContaining(kept));
  expect(kept.map(({ loadKg }) => loadKg)).toContain(offer?.proposedLoadKg);
});

test('a programme keeps its days until it is updated, and what lies behind it isn’t missed by a move', async () => {
  const { api } = signedInWith('trained');
  const choose = (...preferredDays: TraineeWeekday[]) =>
    api.kyc.answers.save({ step: 't02', answers: { sessionsPerWeek: preferredDays.length, preferredDays } });
  const week = async () => {
    const { program, preferredTrainingDays } = await api.training.current({});
    return [...preferredTrainingDays, ...(program?.sessions.map(({ completion }) => completion.state) ?? [])];
  };
  const before = await week();
  // Four days don't fit a programme of three sessions, and nothing changes. Three days do, and are
  // taken over without a rebuild: session 1 goes from Tuesday to Monday, which has gone by, and
  // still isn't missed. The rebuild at the end takes the four.
  await choose('sun', 'mon', 'tue', 'thu');
  expect(await week()).toEqual(before);
  await choose('sun', 'mon', 'thu');
  expect(await week()).toEqual(['sun', 'mon', 'thu', 'completed', 'not_started', 'not_started']);
  await choose('sun', 'mon', 'tue', 'thu');
  await api.training.rebuildProgram({});
  expect((await week()).slice(0, 4)).toEqual(['sun', 'mon', 'tue', 'thu']);
});

test('weeks that were met stay so under a bigger programme, and a smaller one takes the days that are left', async () => {
  const { api, trainee } = signedInWith('trained');
  const met = async () => (await api.journey.get({})).weeks.map((week) => week.met);
  const before = await met();
  expect(before).toContain(true);
  await api.training.rebuildProgram({ sessionsPerWeek: 5 });
  expect(await met()).toEqual(before);
  expect(daysFor(trainee, 2)).toEqual(['tue', 'thu']);
});

test('ten days of illness are no habit', async () => {
  const { api, trainee } = signedInWith('trainedLong');
  // The programme is dated back, so that the weeks around the illness belong to it and could count
  // against the trainee.
  if (trainee.training.plan) trainee.training.plan.builtOn = '2026-02-01';
  // Dates written as year, month and day sort as text in their own order. The 28th is left out,
  // which makes ten days from the 18th.
  const isIll = (day: string) => day >= '2026-02-18' && day < '2026-02-28';
  trainee.workouts = trainee.workouts.filter(({ localDate }) => !isIll(localDate));
  expect((await api.training.offers({})).signals).toEqual([]);
  // The Thursdays go on top of the days of illness. One session missing week after week is a
  // habit: two are done where three are planned.
  trainee.workouts = trainee.workouts.filter(({ localDate }) => weekdayOf(localDate) !== 'thu');
  expect((await api.training.offers({})).signals).toMatchObject([{ params: { actual: 2, planned: 3 } }]);
});

test('the rest of a workout that was cut short is offered until another programme is built', async () => {
  const { api, trainee } = signedInWith('joined', 'runningWorkout');
  const { id: sessionId = '', planSessionIndex } = trainee.workouts.at(-1)?.session ?? {};
  await api.workoutSession.finish({ sessionId });
  const today = async () => (await api.training.current({})).todayTraining;
  expect(await today()).toMatchObject({ state: 'completed_partial', sessionIndex: planSessionIndex });
  await api.training.rebuildProgram({});
  // After the rebuild the index is gone, as it would point into another programme, but the
  // sessionId still leads to the workout.
  expect(await today()).toMatchObject({ state: 'completed_partial', sessionIndex: null, sessionId });
});

test('a review is answered once', async () => {
  const { api } = signedInWith('trained', 'reviewDue');
  const { program, reviewProposal } = await api.training.current({});
  const answer = { proposalId: reviewProposal?.id ?? '', decision: 'accept' as const };
  expect(await api.training.respondToReview(answer)).toEqual({ status: 'applied' });
  expect(await api.training.respondToReview(answer)).toEqual({ status: 'stale' });
  const after = await api.training.current({});
  expect(after.program?.id).not.toBe(program?.id);
  expect(after.program?.sessions[0]?.completion.state).toBe('completed');
});
