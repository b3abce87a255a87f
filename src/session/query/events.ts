import type { Query, QueryClient, QueryKey } from '@tanstack/react-query';
import { withRequestDeadline } from '@/session/failures';
import { queryKeys } from './queryKeys';

const {
  bootstrap,
  kycAnswers,
  waterRoot,
  nutritionRoot,
  mealDiscoveryRoot,
  trainingRoot,
  workoutSession,
  partialSession,
  progressRoot,
  journey,
} = queryKeys;

/** The day's targets follow from who the trainee is, and what is suggested to eat follows from the targets. */
const TARGETS = [bootstrap, nutritionRoot, mealDiscoveryRoot, waterRoot, progressRoot];

/** What is to be trained, and how much of it. */
const WEEK = [trainingRoot, workoutSession, queryKeys.planAlternativesRoot, progressRoot];

/** What may be trained with, and what suits the trainee. */
const EXERCISES = [
  queryKeys.gymProfile,
  queryKeys.exercisePalette,
  queryKeys.exerciseSuggestionsRoot,
  queryKeys.planAlternativesRoot,
  queryKeys.swapAlternativesRoot,
];

/**
 * What happens, and which cached answers are old after it. Writes say only what has happened; when the service comes to
 * tell of a thing in one more place, a line here reaches every write.
 */
const OLD_AFTER = {
  /** Began, ended, was settled, taken up again or thrown away. */
  workout: [
    trainingRoot,
    workoutSession,
    partialSession,
    queryKeys.sessionRecordsRoot,
    queryKeys.priorSetsRoot,
    bootstrap,
    progressRoot,
    journey,
  ],
  /** After some of its sets, an exercise gave way to another one: only the day's list still tells what they were. */
  swap: [queryKeys.training()],
  /** Another programme. The answers that it was built from may be others, too. */
  programme: [...TARGETS, ...WEEK, ...EXERCISES, partialSession, kycAnswers, journey],
  /** Other sessions, days or loads in the programme, for once or from now on. */
  week: WEEK,
  /** One of the interview's answers. */
  answer: [...TARGETS, ...EXERCISES, kycAnswers, trainingRoot, journey, queryKeys.foodPreferences],
  /** Name, sex and how the trainee is addressed. */
  identity: [...TARGETS, trainingRoot],
  /** Where the trainee stands in the interview. */
  intakeStep: [bootstrap],
  /** Something was seen for the first time. */
  firstLook: [bootstrap],
  pregnancy: [...TARGETS, queryKeys.pregnancyCap],
  /** Cards of the chat tell of meals and water, too. */
  meal: [nutritionRoot, mealDiscoveryRoot, progressRoot, journey, queryKeys.chatRoot],
  water: [waterRoot, queryKeys.chatRoot],
  weight: [...TARGETS, kycAnswers, journey],
  measurement: [bootstrap, progressRoot, journey],
  /** Those that were walked, and the goal. */
  steps: [bootstrap, nutritionRoot, progressRoot, journey],
  favourite: [queryKeys.favoriteMeals],
  /** How long the trainee cooks. */
  dinnerTime: [queryKeys.dinnerTime],
  foodPreference: [queryKeys.foodPreferences, nutritionRoot, mealDiscoveryRoot],
  gym: [...EXERCISES, trainingRoot],
  /** The coach may have written down anything that one can tell in words. */
  coachAnswer: [
    queryKeys.chatList,
    ...TARGETS,
    trainingRoot,
    workoutSession,
    partialSession,
    kycAnswers,
    journey,
    queryKeys.foodPreferences,
    queryKeys.pregnancyCap,
    queryKeys.reminders,
  ],
  /** A conversation began or was removed. */
  conversation: [queryKeys.chatList, queryKeys.chatDailyRoot],
  /** One came, went, or had its card answered. */
  message: [queryKeys.chatRoot],
  reminder: [queryKeys.reminders],
  coachingNotification: [queryKeys.coachingNotifications],
  /** The phone's health store has got one. */
  walk: [queryKeys.activityHistory],
  /** Workouts that other apps have recorded. */
  healthWorkouts: [queryKeys.dailyMotivationRoot],
} satisfies Record<string, readonly QueryKey[]>;

export type TraineeEvent = keyof typeof OLD_AFTER;

/** The beginnings of the keys of all that these events change. */
export function oldAfter(...events: readonly TraineeEvent[]): readonly QueryKey[] {
  const keys = events.flatMap((event): readonly QueryKey[] => OLD_AFTER[event]);
  return [...new Set(keys)];
}

const isFirstRead = ({ state }: Query): boolean =>
  state.fetchStatus === 'fetching' && state.data === undefined;

/** Has an answer read anew: at once where somebody looks at it. Settles when that is there. */
export async function readAnew(client: QueryClient, queryKey: QueryKey): Promise<void> {
  const underWay = client.getQueryCache().findAll({ queryKey, type: 'active', predicate: isFirstRead });
  await client.invalidateQueries({ queryKey });
  if (underWay.length === 0) return;
  // A first read isn't begun anew, and what it brings may be older than what has happened.
  const isTooEarly = (query: Query) => underWay.includes(query) && query.state.data !== undefined;
  await client.invalidateQueries({ queryKey, predicate: isTooEarly });
}

/** Whoever waits for it has saved already: on a bad line the screens follow later. */
const PATIENCE_MS = 4000;

async function forAWhile(reads: readonly Promise<void>[]): Promise<void> {
  const all = Promise.all(reads);
  await withRequestDeadline(new AbortController().signal, () => all, PATIENCE_MS).catch(() => {});
}

/** Has all that is old after these events read anew. Settles when that is there, after a few seconds at most. */
export const happened = (client: QueryClient, ...events: readonly TraineeEvent[]): Promise<void> =>
  forAWhile(oldAfter(...events).map((queryKey) => readAnew(client, queryKey)));

/** Settles as `happened` does, for events that have been told already. */
export const shownAfter = (client: QueryClient, ...events: readonly TraineeEvent[]): Promise<void> =>
  forAWhile(
    oldAfter(...events).map((queryKey) =>
      client.refetchQueries({ queryKey, type: 'active', stale: true }, { cancelRefetch: false }),
    ),
  );
