/*
 * Checks that the table behind oldAfter is complete, by asking the service instead of trusting the
 * table. Each row of WRITES gets a signed-in client with its seeds, puts every request of
 * QUESTIONS, does its write and puts them again. The cache key of each answer that differs must
 * begin with one of the keys that oldAfter gives for the row's event. A new cached answer thus
 * needs a row in QUESTIONS, and a new kind of write one in WRITES, to be covered. The last test
 * leaves the service out and looks at how long a caller waits.
 */
import { randomUUID } from 'node:crypto';
import { partialMatchKey, QueryClient, type QueryKey, QueryObserver } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { signedInWith } from '../../../service/clientForTests';
import type { SeedPiece } from '../../../service/seeds/seeds';
import { happened, oldAfter, shownAfter, type TraineeEvent } from './events';
import { queryKeys } from './queryKeys';

/**
 * Reads and writes share this shape. The result can stay unknown, as answers are compared as JSON
 * text and what a write returns is ignored.
 */
type Ask = (api: TraineeApiClient) => Promise<unknown>;

/**
 * Goes into the cache keys alone. No request is given it, so it needn't be the day that the
 * service takes for today.
 */
const DAY = '2024-05-01';

/** What the app keeps of the service's answers, and how it asks for it. */
const QUESTIONS: [QueryKey, Ask][] = [
  [queryKeys.bootstrap, (api) => api.bootstrap()],
  [queryKeys.kycAnswers, (api) => api.kyc.answers.get()],
  [queryKeys.foodPreferences, (api) => api.profile.foodPreferences({})],
  [queryKeys.pregnancyCap, (api) => api.profile.pregnancyCap({})],
  [queryKeys.reminders, (api) => api.settings()],
  [queryKeys.coachingNotifications, (api) => api.coachingNotifications.preferences()],
  [queryKeys.gymProfile, (api) => api.gym.get()],
  [queryKeys.water(DAY), (api) => api.water.current({})],
  [queryKeys.nutritionToday(DAY), (api) => api.nutrition.daily({})],
  [queryKeys.todaySuggestions(DAY), (api) => api.mealDiscovery.todaySuggestions({})],
  [queryKeys.pendingMealReviews, (api) => api.nutrition.pendingMeals({})],
  [queryKeys.frequentFoods, (api) => api.nutrition.frequentFoods({})],
  [queryKeys.favoriteMeals, (api) => api.nutrition.favoriteMeals({})],
  [queryKeys.mealRecommendations, (api) => api.mealDiscovery.recommendations({})],
  [queryKeys.trainingToday(DAY), (api) => api.training.current({})],
  [queryKeys.planFreshness, (api) => api.training.planFreshness({})],
  [queryKeys.workoutOffers, (api) => api.training.offers({})],
  [queryKeys.programPreview(), (api) => api.training.previewProgram({})],
  [queryKeys.workoutSession, (api) => api.workoutSession.active()],
  [queryKeys.partialSession, (api) => api.workoutSession.pendingPartial()],
  [queryKeys.exercisePalette, (api) => api.exercisePalette.list({})],
  [
    queryKeys.exerciseSuggestions(['chest']),
    (api) => api.exerciseSuggestions.suggest({ muscleGroups: ['chest'] }),
  ],
  [
    queryKeys.planAlternatives(0, 0, 'any'),
    (api) => api.planEdit.alternatives({ sessionIndex: 0, exerciseIndex: 0 }),
  ],
  [queryKeys.progress(30, { food: DAY, movement: DAY }), (api) => api.progress.summary({ rangeDays: 30 })],
  [queryKeys.journeyToday(DAY), (api) => api.journey.get()],
];

/**
 * Promise.all keeps the order of its input, so the same place in two runs holds two answers to the
 * same question; the comparison below counts on that. One failing question fails the whole case.
 */
const answers = (api: TraineeApiClient) => Promise.all(QUESTIONS.map(([, ask]) => ask(api)));

/**
 * One exercise with a single target set, so the one set that `train` logs is all that was planned.
 */
const startWorkout = (api: TraineeApiClient) =>
  api.workoutSession.start({
    commandKey: randomUUID(),
    planSessionIndex: 0,
    exercises: [{ slotIndex: 1, name: 'לחיצת חזה', muscleGroup: 'חזה', targetSets: 1 }],
  });

/**
 * The three calls depend on each other: the set needs the ids that starting the workout returns,
 * and finishing comes after the set so that there is something to count.
 */
async function train(api: TraineeApiClient) {
  const { session } = await startWorkout(api);
  const sessionId = session.id;
  const sessionExerciseId = session.exercises[0]?.id ?? '';
  const set = { sessionId, sessionExerciseId, reps: 10, loadKg: 200 };
  await api.workoutSession.logSet({ ...set, commandKey: randomUUID() });
  return api.workoutSession.finish({ sessionId });
}

/**
 * Needs a seed that puts a meal into today, which is why the rows that use it name mealsToday.
 */
const firstMeal = async (api: TraineeApiClient) => {
  const { meals } = await api.nutrition.daily({});
  return meals[0]?.id ?? '';
};

/**
 * Finds the workout that the leftOpenWorkout seed has left behind. Keeping it and throwing it away
 * both need its id, which is known only once the service is asked.
 */
const leftOpen = async (api: TraineeApiClient) => {
  const { session } = await api.workoutSession.pendingPartial();
  return { sessionId: session?.id ?? '' };
};

/**
 * Takes the recipe and its version from the same recommendation, so that the two ids belong
 * together.
 */
const eatRecipe: Ask = async (api) => {
  const { recipes } = await api.mealDiscovery.recommendations({});
  const { recipeId = '', recipeVersionId = '' } = recipes[0] ?? {};
  return api.mealDiscovery.consume({ recipeId, recipeVersionId, requestId: randomUUID() });
};

/**
 * The event, a name for the case, the seeds and the write. Several rows may share an event, since
 * writes of one kind can touch different answers: a programme is built anew as it is, with other
 * days and with other equipment. The seeds must give the write something to change, or the case
 * fails for having changed nothing.
 */
const WRITES: [TraineeEvent, string, SeedPiece[], Ask][] = [
  ['workout', 'begun', ['trained', 'trainsToday'], startWorkout],
  ['workout', 'done, with a record', ['trained', 'trainsToday'], train],
  [
    'workout',
    'kept',
    ['leftOpenWorkout'],
    async (api) => api.workoutSession.confirmPartial(await leftOpen(api)),
  ],
  [
    'workout',
    'thrown away',
    ['leftOpenWorkout'],
    async (api) => api.workoutSession.discard(await leftOpen(api)),
  ],
  ['programme', 'built anew', ['trained', 'leftOpenWorkout'], (api) => api.training.rebuildProgram({})],
  [
    'programme',
    'with other days',
    ['trained'],
    (api) => api.training.rebuildProgram({ sessionsPerWeek: 2, preferredDays: ['mon', 'thu'] }),
  ],
  [
    'programme',
    'with other equipment',
    ['trained'],
    (api) =>
      api.training.rebuildProgram({
        trainingAnswers: {
          equipment: ['bodyweight'],
          trainingLevel: 'beginner',
          trainingBackground: 'none',
          sessionLength: '30',
        },
      }),
  ],
  ['week', 'a session skipped', ['trained'], (api) => api.training.skipSession({ planSessionIndex: 1 })],
  [
    'answer',
    'goals',
    ['trained'],
    (api) =>
      api.kyc.answers.save({
        step: 'b01',
        answers: { goals: { fat_loss: false, strength: true, fitness: true, energy: false } },
      }),
  ],
  [
    'answer',
    'body',
    ['trained'],
    (api) =>
      api.kyc.answers.save({
        step: 'b03',
        answers: { weightKg: 90, heightCm: 168, age: 34, activityLevel: 'very' },
      }),
  ],
  [
    'answer',
    'days',
    ['trained'],
    (api) =>
      api.kyc.answers.save({ step: 't02', answers: { sessionsPerWeek: 2, preferredDays: ['mon', 'wed'] } }),
  ],
  [
    'answer',
    'equipment',
    ['trained'],
    (api) =>
      api.kyc.answers.save({
        step: 't01',
        answers: {
          equipment: [],
          trainingLevel: 'beginner',
          trainingBackground: 'none',
          sessionLength: '30',
        },
      }),
  ],
  [
    'answer',
    'food',
    ['mealsToday'],
    (api) =>
      api.kyc.answers.save({
        step: 'n01',
        answers: {
          mealsPerDay: 4,
          removedFoods: ['fish'],
          customFoods: [],
          exclusions: ['vegan'],
          customExclusions: [],
        },
      }),
  ],
  [
    'identity',
    'sex',
    ['trained'],
    (api) => api.profile.save({ displayName: 'נועם', sex: 'm', gender: 'masculine' }),
  ],
  ['pregnancy', 'over', ['pregnant'], (api) => api.profile.endPregnancyCap({})],
  [
    'meal',
    'deleted',
    ['mealsToday'],
    async (api) => api.nutrition.deleteMeal({ mealId: await firstMeal(api) }),
  ],
  ['meal', 'from a recipe', ['mealsToday'], eatRecipe],
  ['water', 'a cup', [], (api) => api.water.add({ entryId: randomUUID(), amountMl: 250 })],
  [
    'weight',
    'less',
    ['trained'],
    (api) => api.progress.logWeight({ valueKg: 70, commandKey: 'app:weight:less' }),
  ],
  [
    'measurement',
    'waist',
    ['measured'],
    (api) =>
      api.progress.recordMeasurement({ site: 'waist', valueCm: 80, commandKey: 'app:measurement:waist' }),
  ],
  ['steps', 'goal', ['steps'], (api) => api.progress.setStepsGoal({ steps: 9000 })],
  [
    'foodPreference',
    'never fish',
    ['mealsToday'],
    (api) => api.profile.foodPreferenceAdd({ kind: 'allergy', labelHe: 'דגים', strength: 'forbidden' }),
  ],
  [
    'favourite',
    'saved',
    ['mealsToday'],
    async (api) => api.nutrition.saveFavoriteMeal({ mealId: await firstMeal(api) }),
  ],
  [
    'coachingNotification',
    'on',
    [],
    (api) => api.coachingNotifications.setPreference({ category: 'morning_brief', enabled: true }),
  ],
];

test.each(WRITES)(
  '%s (%s): whatever the service tells otherwise is read anew',
  async (event, _, seeds, write) => {
    const { api } = signedInWith(...seeds);
    // Has to be complete before the write begins; otherwise some of these answers could already
    // tell of it.
    const before = await answers(api);
    await write(api);
    const after = await answers(api);
    // Compared as text, so an answer that differs between two readings for another reason, such as
    // a time of reading in it, would count as changed as well.
    const changed = QUESTIONS.filter((_question, place) => {
      const [one, other] = [before, after].map((all) => JSON.stringify(all[place]));
      return one !== other;
    });
    // Without this, a write that changes nothing would pass, as there would be no key to miss.
    expect(changed).not.toEqual([]);
    // The shorter key goes second: ['a'] covers ['a', 'b'], but ['a', 'b'] doesn't cover ['a'].
    // Keys that an event lists without need aren't noticed here, only those that it lacks.
    const missed = changed.filter(([key]) => !oldAfter(event).some((old) => partialMatchKey(key, old)));
    // Compares keys rather than a count, so a failure prints the ones that the event's line has to
    // gain.
    expect(missed.map(([key]) => key)).toEqual([]);
  },
);

test.each([
  ['tells that it happened', happened],
  ['has told so already', shownAfter],
])('whoever %s doesn’t wait for a page that can’t be read anew', async (_, waitFor) => {
  const client = new QueryClient();
  const queryKey = queryKeys.journey;
  // Known before anybody looks, so the reading that follows isn't a first one and readAnew takes
  // its short way, without the second invalidation.
  client.setQueryData(queryKey, 'known');
  // The promise never settles, as on a line that has gone dead.
  const page = new QueryObserver(client, { queryKey, queryFn: () => new Promise<string>(() => {}) });
  // Makes the query active. Both functions wait only for active queries; with nobody looking they
  // would settle at once and show nothing about waiting.
  const leave = page.subscribe(() => {});
  // The meal event lists the journey, so this query is among those waited for. No fake timers are
  // set here: the wait lasts as long as PATIENCE_MS, 4000 ms, in real time.
  await waitFor(client, 'meal');
  // The waiting was given up, not the reading: it goes on, and the old answer stays on the screen
  // meanwhile.
  expect(page.getCurrentResult()).toMatchObject({ data: 'known', isFetching: true });
  leave();
  // Removes the query together with any collection timer that leaving it has set.
  client.clear();
});
