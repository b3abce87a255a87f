import type { TraineeGymSaveInput } from '@/contracts/exercises/gym';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { signedInWith } from '../../clientForTests';
import { clock } from '../../clock';
import { weekdayOf } from '../../days';
import { daysFor } from './programs';

const TUESDAY = '2026-03-03';
beforeEach(() => clock.set(new Date(`${TUESDAY}T10:00:00Z`)));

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
  expect(await move(1, 'thu')).toEqual({ status: 'day_taken' });
  expect(await move(1, 'wed', '2026-03-02')).toEqual({ status: 'stale_day' });
  expect(await move(0, 'wed')).toEqual({ status: 'already_trained' });
  expect(await move(7, 'wed')).toEqual({ status: 'no_such_session' });
  expect(await move(1, 'wed')).toEqual({ status: 'moved' });
  expect(await today()).toMatchObject({ state: 'rest' });
  expect((await api.training.current({})).trainingHistory?.sessionMoves).toEqual([
    { sessionIndex: 1, weekday: 'wed' },
  ]);
  expect(await move(2, 'tue')).toEqual({ status: 'moved' });
  expect(await api.training.unmoveSession({ planSessionIndex: 1, localDate: TUESDAY })).toEqual({
    status: 'day_taken',
  });
  await api.training.unmoveSession({ planSessionIndex: 2, localDate: TUESDAY });
  await api.training.unmoveSession({ planSessionIndex: 1, localDate: TUESDAY });
  expect(await today()).toMatchObject({ state: 'planned', sessionIndex: 1 });

  daysLater(1);
  expect(await states()).toEqual(['completed', 'missed_unresolved', 'not_started']);
  daysLater(4);
  expect(await states()).toEqual(['not_started', 'not_started', 'not_started']);
});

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

test('what the gym lacks is in no programme, and its lightest bar decides where one begins', async () => {
  const { api } = signedInWith('joined');
  const linesWith = async (equipment: string) => {
    const { program } = await api.training.current({});
    const lines = program?.sessions.flatMap(({ exercises }) => exercises) ?? [];
    return lines.filter(({ metadata }) => metadata?.equipment.includes(equipment));
  };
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
    const setsOf = async (commandKey: string) => {
      const { session } = await api.workoutSession.start({ ...start, commandKey });
      expect(await api.training[prepare](input as never)).toMatchObject({ reason: 'session_live' });
      await api.workoutSession.discard({ sessionId: session.id });
      return session.exercises.reduce((sum, { targetSets }) => sum + (targetSets ?? 0), 0);
    };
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
  if (trainee.training.plan) trainee.training.plan.builtOn = '2026-02-01';
  const isIll = (day: string) => day >= '2026-02-18' && day < '2026-02-28';
  trainee.workouts = trainee.workouts.filter(({ localDate }) => !isIll(localDate));
  expect((await api.training.offers({})).signals).toEqual([]);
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
