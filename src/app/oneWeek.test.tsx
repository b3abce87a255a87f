import { randomUUID } from 'node:crypto';
import { focusManager } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { TraineeApiClient } from '@/contracts/client';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useCurrentWeight, withLastWeighIn } from '@/domain/journey/currentWeight';
import { useJourney } from '@/domain/journey/useJourney';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { liveSessionDisplayTitle, liveSessionIndex } from '@/domain/program/liveSession';
import { PROGRAM_NEXT_TOMORROW } from '@/domain/program/programCopy';
import { type ProgramWishes, programRebuild } from '@/domain/program/rebuildProgram';
import { useTraining } from '@/domain/program/useTraining';
import { buildProgramView } from '@/domain/program/view/programView';
import { finishedInWeek } from '@/domain/program/week/publishedWeeks';
import { buildTodayRestDayView } from '@/domain/program/week/restDay';
import { setsOfDay } from '@/domain/program/week/setsOfDay';
import { startSessionCard } from '@/domain/program/week/startSessionCard';
import { sessionsOfDay, trainedOnDay } from '@/domain/program/week/weekDays';
import { buildWorkoutWeekView } from '@/domain/program/week/weekView';
import { buildProgressEntrySeeds, weightStartFor } from '@/domain/progress/bodyEntries';
import { buildGlanceTiles } from '@/domain/progress/glanceTiles';
import { useProgress } from '@/domain/progress/useProgress';
import { useProgressWrites } from '@/domain/progress/useProgressWrites';
import { dayTrainingOf, sessionOn } from '@/domain/reminders/dayTraining';
import { owedWorkout } from '@/domain/today/todayWorkouts';
import { useTrainingNow } from '@/domain/today/trainingNow';
import { useHealthDay } from '@/domain/walks/useHealthDay';
import { buildWidgetSnapshot } from '@/domain/widgets/widgetSnapshot';
import { liveWorkout } from '@/domain/workout/cache/liveWorkout';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { endWorkout } from '@/domain/workout/flow/endWorkout';
import { createSessionLogging } from '@/domain/workout/flow/sessionLogging';
import { startTodaysWorkout } from '@/domain/workout/flow/startToday';
import type { TodaysChange } from '@/domain/workout/flow/storedChanges';
import { updateTodaysChanges } from '@/domain/workout/flow/todaysChanges';
import { readSessionDrafts } from '@/domain/workout/kept/sessionDrafts';
import { liveSceneOf } from '@/domain/workout/live/liveScene';
import { buildSessionScreenView } from '@/domain/workout/view/screenView';
import { useTodayPage } from '@/features/today/useTodayPage';
import { buildWorkoutLobbyView } from '@/features/training/model/lobbyView';
import { workoutSceneKind } from '@/features/training/model/sceneKind';
import { localDateOf, weekStartLocalDate } from '@/session/days/dates';
import { dayClock } from '@/session/days/dayClock';
import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { happened, type TraineeEvent } from '@/session/query/events';
import { useBootstrap } from '@/session/query/useBootstrap';
import { objectOfSession } from '@/session/sessionObject';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import { workout as nextWorkout } from '../../service/areas/chat/coach/answers/workout';
import { weeklyReviewOf } from '../../service/areas/chat/weeklyReview';
import { CATALOGUE, type CatalogueExercise } from '../../service/areas/exercises/catalogue';
import { idOf } from '../../service/areas/exercises/exerciseRecords';
import { totalsOfDay } from '../../service/areas/nutrition/ledger';
import { targetsOf } from '../../service/areas/nutrition/targets';
import { trainingOfDay } from '../../service/areas/training/trainingWeek';
import { calendarTodayOf, todayOf } from '../../service/days';
import type { Trainee } from '../../service/trainee';

// Three people live a week with the app. Whatever happens, all pages tell the same of it.

jest.mock('expo-router', () => ({
  useRouter: () => ({ push: jest.fn() }),
  useNavigation: () => ({ isFocused: () => true }),
  useIsFocused: () => true,
}));
jest.mock('@/platform/health', () => jest.requireActual('@/platform/health.web'));

const HOUR_MS = 3_600_000;

/** What the pages draw from. */
function usePages() {
  const today = useTodayPage();
  const training = useTraining().data;
  const now = useTrainingNow(training);
  const running = useActiveWorkoutSession().data?.session ?? null;
  const health = useHealthDay();
  const ledger = useNutritionDay().data;
  const { data: summed } = useProgress(30);
  const { weightKg } = useCurrentWeight();
  const journey = useJourney().data;
  const progress = summed && withLastWeighIn(summed, journey);
  const account = useBootstrap().data;
  const answers = useKycAnswers().data?.answers;
  const writes = useProgressWrites();
  const program = training?.program;
  const view = now && buildWorkoutWeekView(now, now.localDate, running);
  if (!training || !now || !program || !view || !ledger || !progress || !journey || !account || !answers) {
    return null;
  }
  const live = running && {
    title: liveSessionDisplayTitle(program, running),
    startedAt: running.startedAt,
    scene: liveSceneOf(running, program.sessions[liveSessionIndex(program.sessions, running) ?? -1]),
  };
  const lobby = buildWorkoutLobbyView({
    today: { training: now, view },
    kind: workoutSceneKind(view, live !== null),
    shown: null,
    health,
    live,
    leftOpen: null,
    timeZone: account.timezone,
    shortHidden: () => true,
  });
  const widget = buildWidgetSnapshot({ ledger, training: now, now: new Date() });
  return {
    ...{ today, training, now, program, view, lobby, widget, ledger, progress, journey, account, answers },
    ...{ weightKg, writes, running },
    reminder: sessionOn(dayTrainingOf(now), now.localDate),
  };
}
type Pages = NonNullable<ReturnType<typeof usePages>>;

/** What each page answers; one that says nothing of it is left out. */
const QUESTIONS: Record<string, (pages: Pages, trainee: Trainee) => Record<string, unknown>> = {
  'is there a workout to do, or under way': ({ today, lobby, widget, running }, trainee) => ({
    today: owedWorkout(today.day.workouts) !== undefined,
    training: running !== null || (lobby.lead?.kind === 'workout' && !lobby.lead.partial),
    widget: widget?.next.kind === 'workout',
    coach: ['planned', 'in_progress'].includes(trainingOfDay(trainee, calendarTodayOf(trainee)).state),
  }),
  'what is it called': ({ today, now, lobby, widget, reminder, running, program }) => {
    const owed = owedWorkout(today.day.workouts);
    if (!owed) return {};
    const begun = lobby.thisWeek.flatMap(sessionsOfDay).find(({ session }) => session.begun);
    return {
      today: owed.title,
      message: now.todayTraining?.title,
      training: running ? lobby.head : lobby.lead?.kind === 'workout' && lobby.lead.session.title,
      ...(begun && { week: begun.session.title }),
      widget: widget?.next.title,
      ...(!running && { reminder: reminder?.title }),
      ...(running?.kind !== 'cardio' && {
        programme: buildProgramView(program, now).sessions[owed.sessionIndex ?? -1]?.title,
      }),
    };
  },
  'what was trained today': ({ today, lobby }) => {
    const rows = today.day.workouts.filter(({ state }) => state.startsWith('completed'));
    const done = lobby.thisWeek
      .flatMap((day) => (day.today ? sessionsOfDay(day) : []))
      .filter(({ state }) => state === 'done' || state === 'partial');
    const names = (titles: string[]) => titles.sort().join();
    return {
      today: names(rows.map(({ title }) => title)),
      training: names(done.map(({ session }) => session.title)),
      log: names(lobby.log.map(({ title }) => title)),
    };
  },
  'how many sets were done today': ({ training, now, running }, { workouts }) => {
    const sum = (all: { workingSetCount?: number }[]) =>
      all.reduce((sets, { workingSetCount = 0 }) => sets + workingSetCount, running?.workingSetCount ?? 0);
    // One that went on past midnight has its sets there.
    const isOfToday = (finalizedAt: string | null) =>
      finalizedAt !== null && localDateOf(new Date(finalizedAt)) === now.localDate;
    const done = training.trainingHistory?.entries.filter(({ finalizedAt }) => isOfToday(finalizedAt));
    return {
      day: setsOfDay(training, running).length,
      history: sum(done ?? []),
      coach: sum(
        workouts
          .map(({ session }) => session)
          .filter(({ id, finalizedAt }) => id !== running?.id && isOfToday(finalizedAt)),
      ),
    };
  },
  'what is a day without a workout': ({ today, lobby, now }) =>
    now.todayTraining?.state === 'rest' && today.day.workouts.length === 0
      ? {
          today: today.day.metrics.training.value,
          ...(lobby.head !== t('pages:workouts.lobby.headWeekClosed') && { training: lobby.head }),
        }
      : {},
  'does nobody train since yesterday': ({ running }) => ({
    phone: !running || Date.now() - Date.parse(running.startedAt) < 12 * HOUR_MS,
    always: true,
  }),
  'on which day does training go on': ({ now, program }, trainee) => {
    const day = buildTodayRestDayView(now)?.nextWorkout?.detail;
    if (!day) return {};
    const when = buildProgramView(program, now).next?.whenLabel;
    const said = nextWorkout.say({ trainee, origin: '', text: 'מתי האימון הבא?' });
    return {
      today: day,
      programme: when === PROGRAM_NEXT_TOMORROW ? day : when,
      coach: said?.content.includes(`ב${day}`) ? day : said?.content,
    };
  },
  'how long is it': ({ today, widget, reminder, running }) => {
    const owed = owedWorkout(today.day.workouts);
    const card = today.training && owed && startSessionCard(today.training, owed.sessionIndex ?? -1);
    if (!card || running) return {};
    return {
      start: `${card.exercises.filter(({ prep }) => !prep).length}, ${card.estimatedMinutes}`,
      widget: `${widget?.next.exercises}, ${widget?.next.minutes}`,
      reminder: `${reminder?.exercises}, ${reminder?.minutes}`,
    };
  },
  'what was done this week': ({ training, lobby, progress, journey }) => ({
    history: finishedInWeek(training.trainingHistory, weekStartLocalDate(training.localDate)).length,
    training: lobby.thisWeek.reduce((sum, day) => sum + trainedOnDay(day), 0),
    progress: progress.streak?.sessionsThisWeek,
    journey: journey.weeks.at(-1)?.sessions,
  }),
  'does the week still ask for a workout': ({ lobby, running }, trainee) => {
    if (running) return {};
    const over = [
      t('pages:workouts.lobby.weekClosed'),
      t('pages:workouts.lobby.weekNoneLeft'),
      t('pages:workouts.lobby.weekNext'),
    ];
    const { sessions = [] } = weeklyReviewOf(trainee) ?? {};
    return {
      training: !over.includes(lobby.weekHead),
      coach: sessions.some(({ state }) => state === 'not_started' || state === 'missed'),
    };
  },
  'what does the trainee weigh': ({ progress, weightKg, answers, journey }, { weighIns }) => ({
    profile: kg(weightKg ?? 0),
    tile: buildGlanceTiles({
      progress,
      toldKg: weightKg,
      today: '',
      freshRecord: false,
      healthPossible: false,
      stepsAccessAttempted: false,
    }).find(({ jump }) => jump === 'body')?.figure,
    sheet: kg(weightStartFor(buildProgressEntrySeeds(progress), weightKg)),
    interview: kg(answers.b03?.weightKg ?? 0),
    ...(journey.weight && {
      journey: kg(journey.weight.currentKg),
      coach: kg(weighIns.at(-1)?.valueKg ?? 0),
    }),
  }),
  'what is the goal of the day': ({ today, ledger, progress, account, widget }, trainee) => ({
    coach: targetsOf(trainee)?.kcal,
    today: today.day.calories?.target,
    nutrition: ledger.targets?.kcal,
    progress: progress.intake.kcalTarget,
    profile: account.nutritionTargets?.kcal,
    widget: widget?.nutrition?.kcal.target,
  }),
  'what was eaten': ({ today, ledger, progress, widget }, trainee) => ({
    coach: Math.round(totalsOfDay(trainee, todayOf(trainee)).kcal),
    today: Math.round(today.day.calories?.value ?? 0),
    nutrition: Math.round(ledger.totals.kcal),
    progress: Math.round(progress.intake.days.at(-1)?.kcal ?? 0),
    widget: widget?.nutrition?.kcal.eaten,
  }),
};

/** They have only what the service knows, which without a line is less than the phone. */
const TOLD_BY_SERVICE = ['coach', 'progress', 'journey'];

function disagreements({ pages, trainee, isOnline }: Life) {
  const asked = ([place]: [string, unknown]) => isOnline() || !TOLD_BY_SERVICE.includes(place);
  return Object.entries(QUESTIONS).flatMap(([question, ask]) => {
    const told = Object.fromEntries(Object.entries(ask(pages(), trainee)).filter(asked));
    return new Set(Object.values(told)).size > 1 ? { [question]: told } : [];
  });
}

async function live(...pieces: Parameters<typeof traineeWith>) {
  const trainee = traineeWith(...pieces);
  const app = await openApp(trainee);
  const { api } = app.session();
  const { result } = await renderHook(usePages, { wrapper: app.wrapper });
  let isOnline = true;
  const pages = () => {
    if (!result.current) throw new Error('the pages are still being read');
    return result.current;
  };
  const workout = () => objectOfSession(liveWorkout, app.session(), app.queryClient);
  const happen = (event: TraineeEvent) => happened(app.queryClient, event);
  return {
    trainee,
    pages,
    /** The phone lies in a pocket for so long. */
    async hours(count: number): Promise<void> {
      focusManager.setFocused(false);
      turnClock(count * HOUR_MS);
      turned += count;
      dayClock.watch(0, 0)();
      focusManager.setFocused(true);
    },
    async begin(index: number) {
      const { program } = pages();
      const target = program.sessions[index];
      if (!target) throw new Error('no such session');
      await startTodaysWorkout({
        queryClient: app.queryClient,
        program,
        target,
        writes: workout().writes,
      });
    },
    /** A set of each of the first exercises. */
    lift(exercises: number) {
      const session = workout().shown.get()?.session;
      if (!session) throw new Error('nothing runs');
      const { confirm } = createSessionLogging(workout(), session.id, session.startedAt);
      const { sections } = buildSessionScreenView(session, null, readSessionDrafts(session.id));
      for (const { id, name, workingRows } of sections.flatMap((one) => one.exercises).slice(0, exercises)) {
        const [row] = workingRows;
        const context = { exerciseName: name, setOrdinal: 1, setTotal: 1 };
        if (row) confirm({ ...row, reps: 10, loadKg: 20 }, id, null, context);
      }
    },
    end: () => endWorkout(workout(), { sessionId: pages().running?.id ?? '', effortRating: null }),
    async walkInstead() {
      await api.training.startCardio({ commandKey: randomUUID(), templateId: 'steady' });
      await happen('workout');
    },
    async eat() {
      const { recipes } = await api.mealDiscovery.recommendations({});
      const { recipeId = '', recipeVersionId = '' } = recipes[0] ?? {};
      await api.mealDiscovery.consume({ recipeId, recipeVersionId, requestId: randomUUID() });
      await happen('meal');
    },
    async rebuild(wishes: ProgramWishes) {
      await objectOfSession(programRebuild, app.session(), app.queryClient)({ wishes });
      await happen('programme');
    },
    changeToday(index: number, ...changes: TodaysChange[]) {
      const { program, now } = pages();
      const sessionTitle = program.sessions[index]?.title ?? '';
      const scope = { planId: program.id, sessionTitle, sessionIndex: index, localDate: now.localDate };
      updateTodaysChanges(scope, () => changes);
    },
    isOnline: () => isOnline,
    loseLine() {
      isOnline = false;
      spoil({ effect: { kind: 'drop' } });
    },
    async findLine() {
      isOnline = true;
      mend();
      await app.queryClient.refetchQueries({ type: 'active' });
    },
    async skip(planSessionIndex: number) {
      await api.training.skipSession({ planSessionIndex });
      await happen('week');
    },
    async answer(input: Parameters<TraineeApiClient['kyc']['answers']['save']>[0]) {
      await api.kyc.answers.save(input);
      await happen('answer');
    },
  };
}
type Life = Awaited<ReturnType<typeof live>>;

let turned = 0;
beforeEach(() => dayClock.reset());
afterEach(() => {
  turnClock(-turned * HOUR_MS);
  turned = 0;
});

const LEG_PRESS: TodaysChange = {
  kind: 'add',
  exerciseId: idOf(CATALOGUE[0] as CatalogueExercise),
  nameHe: 'לחיצת רגליים',
  muscleGroup: 'quadriceps',
  instructions: [],
};
const BODY = {
  step: 'b03',
  answers: { weightKg: 78, heightCm: 168, age: 34, activityLevel: 'very' },
} as const;

type Event = [what: string, happen: (life: Life) => unknown];

// They begin on a Tuesday at noon, and have a session on Sundays, Tuesdays and Thursdays.
const PEOPLE: [string, Parameters<typeof traineeWith>, Event[]][] = [
  [
    'who keeps to the programme',
    ['trained', 'mealsToday'],
    [
      ['leaves an exercise out today', (life) => life.changeToday(1, { kind: 'remove', slotIndex: 2 })],
      ['trains', (life) => life.begin(1)],
      ['lifts', (life) => life.lift(9)],
      ['ends the workout', (life) => life.end()],
      ['does another one again that day', (life) => life.begin(0)],
      ['lifts once more', (life) => life.lift(2)],
      ['ends that one', (life) => life.end()],
      ['weighs in', (life) => life.pages().writes.logWeight({ valueKg: 68.4 })],
      ['eats', (life) => life.eat()],
      ['wakes up', (life) => life.hours(20)],
      ['weighs in again', (life) => life.pages().writes.logWeight({ valueKg: 67.9 })],
      ['has another workout ahead', (life) => life.hours(24)],
      ['comes back after five weeks', (life) => life.hours(35 * 24)],
      ['weighs in after them', (life) => life.pages().writes.logWeight({ valueKg: 70.2 })],
      ['walks in the place of the workout', (life) => life.walkInstead()],
      ['has walked', (life) => life.lift(1)],
      ['ends the walk', (life) => life.end()],
    ],
  ],
  [
    'who trains at night and in cellars',
    ['joined'],
    [
      ['trains late', (life) => life.hours(11.5).then(() => life.begin(1))],
      ['goes on past midnight', (life) => life.hours(1)],
      ['lifts', (life) => life.lift(2)],
      ['ends the workout', (life) => life.end()],
      ['has a workout ahead', (life) => life.hours(36)],
      ['trains again', (life) => life.begin(2)],
      ['loses the line', (life) => life.loseLine()],
      ['lifts in the cellar', (life) => life.lift(3)],
      ['ends the workout there', (life) => life.end()],
      ['has a line again', (life) => life.findLine()],
      ['leaves one open', (life) => life.hours(60).then(() => life.begin(0))],
      ['has no line in the evening', (life) => life.loseLine()],
      ['looks at the app the next day', (life) => life.hours(24)],
      ['has a line at last', (life) => life.findLine()],
    ],
  ],
  [
    'whose plans change',
    ['variedProgram', 'trained', 'mealsToday'],
    [
      ['adds an exercise today', (life) => life.changeToday(0, LEG_PRESS)],
      ['trains', (life) => life.begin(0)],
      ['lifts', (life) => life.lift(3)],
      ['ends the workout', (life) => life.end()],
      [
        'takes another programme',
        (life) => life.rebuild({ preferredDays: ['tue', 'wed'], sessionsPerWeek: 2 }),
      ],
      [
        'would like to train on more days',
        (life) =>
          life.answer({ step: 't02', answers: { sessionsPerWeek: 3, preferredDays: ['tue', 'wed', 'thu'] } }),
      ],
      ['tells of another body', (life) => life.answer(BODY)],
      ['weighs in', (life) => life.pages().writes.logWeight({ valueKg: 80.25 })],
      ['skips the next workout', (life) => life.hours(24).then(() => life.skip(1))],
    ],
  ],
];

test.each(PEOPLE)('a week of somebody %s', async (_, pieces, events) => {
  const life = await live(...pieces);
  for (const [what, happen] of [['opens the app', () => {}] as Event, ...events]) {
    await act(async () => void (await happen(life)));
    await waitFor(() => expect({ [what]: disagreements(life) }).toEqual({ [what]: [] }), { timeout: 3000 });
  }
});
