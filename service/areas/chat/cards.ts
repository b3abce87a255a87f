/*
 * Turns the trainee's records into the cards that the coach's messages carry. Cards for recipes,
 * meals, days, sessions and sets copy what they show, while a proposal also has a status and an
 * end. Proposals start as pending, their end may be brought forward to that of a day, and
 * letExpire closes them once it has passed.
 */
import type { AttachedWorkout, ConversationMessage, DayCard } from '@/contracts/chat/messages';
import { logicalDayOfKey } from '@/contracts/shared/logicalDay';
import type { WorkoutProgram } from '@/contracts/training/records';
import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';
import { clock } from '../../clock';
import { nameOfSession } from '../../coaching/nameOfSession';
import { calendarTodayOf, todayOf } from '../../days';
import type { Trainee } from '../../trainee';
import { stepsOf } from '../health/steps';
import type { BookRecipe } from '../mealDiscovery/recipeBook';
import { pictured } from '../mealDiscovery/recipePictures';
import { picturesOf } from '../nutrition/ledger';
import { PLATE_BLURHASH, photoUrl } from '../nutrition/photos';
import type { LoggedMeal } from '../nutrition/records';
import { programInWeek, trainingOfDay } from '../training/trainingWeek';
import { waterOfDay } from '../water/water';
import { setCountOf, workingSets } from '../workoutSession/workouts';

// The cards of the coach's messages, each made from the records that the other areas answer from.

export type Card<Name extends keyof ConversationMessage> = NonNullable<ConversationMessage[Name]>;

export function attachedRecipe(recipe: BookRecipe, origin: string): Card<'attachedRecipe'> {
  // Only the fields of the card are picked, so the rest of the recipe doesn't travel with the
  // message.
  const { recipeId, recipeVersionId, nameHe, imageUrl, imageBlurhash } = pictured(origin)(recipe);
  return { recipeId, recipeVersionId, nameHe, imageUrl, imageBlurhash };
}

export function attachedMeal(logged: LoggedMeal, origin: string): Card<'attachedMeal'> {
  const { id, name, totals, occurredAt } = logged.meal;
  // A meal may have several pictures or none. The card shows the first, and without one both the
  // address and the blur are null.
  const [picture] = picturesOf(logged);
  return {
    mealId: id,
    title: name,
    calories: totals.kcal,
    proteinG: totals.proteinG,
    loggedAt: occurredAt,
    imageUrl: picture ? photoUrl(origin, picture) : null,
    imageBlurhash: picture ? PLATE_BLURHASH : null,
  };
}

/**
 * The last argument is the amount that was just logged, apart from the day's sum. Left out or 0,
 * the card says that nothing was logged now.
 */
export function dayCard(trainee: Trainee, day: string, loggedMl?: number): DayCard {
  const water = waterOfDay(trainee, day);
  const steps = stepsOf(trainee, day);
  return {
    day,
    isToday: day === todayOf(trainee),
    loggedWaterMl: water.reduce((sum, { amountMl }) => sum + amountMl, 0),
    waterEntries: water.length,
    steps: steps && { value: steps.steps, source: steps.source },
    logged: loggedMl ? { amountMl: loggedMl } : null,
  };
}

/** The programme's sessions as they stand this week, or in that of another day. */
export function sessionsOfWeek(trainee: Trainee, day = calendarTodayOf(trainee)): WorkoutProgram['sessions'] {
  const { plan } = trainee.training;
  // Without a programme there are no sessions, so callers can look one up without asking first.
  return plan ? programInWeek(trainee, plan, day).sessions : [];
}

/** The session that today still waits for. */
export function plannedToday(trainee: Trainee) {
  const { state, sessionIndex } = trainingOfDay(trainee, calendarTodayOf(trainee));
  // -1 finds nothing, which stands for a day without a session.
  const session = sessionsOfWeek(trainee)[sessionIndex ?? -1];
  // The index is compared with null because 0 is a session too, the first one.
  return state === 'planned' && sessionIndex !== null && session ? { sessionIndex, session } : null;
}

/**
 * What a session or an exercise doesn't tell becomes null or empty here, so the card has all its
 * fields: an exercise held for time may have no repRange, and repMin and repMax are then null.
 */
export const sessionCard = (session: WorkoutProgram['sessions'][number]): AttachedWorkout => ({
  kind: 'session',
  title: nameOfSession(session),
  focus: session.focus ?? '',
  estimatedMinutes: session.estimatedMinutes ?? null,
  state: session.completion.state,
  exercises: session.exercises.map(({ name, prescriptionText, prescribed, metadata }) => ({
    name,
    prescription: prescriptionText,
    setKind: prescribed?.setKind ?? null,
    primaryMuscles: metadata?.primaryMuscles ?? [],
    substitutionGroup: prescribed?.substitutionGroup ?? null,
    sets: prescribed?.sets ?? null,
    repMin: prescribed?.repRange?.min ?? null,
    repMax: prescribed?.repRange?.max ?? null,
    holdSeconds: prescribed?.holdSeconds ?? null,
  })),
});

/**
 * The number is the set's place among the working sets: the third is at index 2 and gets 3. One
 * that isn't among them gives -1 + 1 = 0, which becomes null. The set is looked up as the very
 * object, so a copy gets no number, nor does a deleted one if the slot has already lost it.
 */
export const setCard = (
  { id: sessionId }: WorkoutSessionView,
  slot: WorkoutSessionExercise,
  set: WorkoutSet,
  state: 'saved' | 'edited' | 'deleted',
): Card<'liveWorkoutCard'> => ({
  kind: 'set_saved',
  sessionId,
  sessionExerciseId: slot.id,
  setId: set.id,
  active: true,
  exerciseName: slot.performedName,
  // Warm-ups have no number.
  setNumber: workingSets(slot).indexOf(set) + 1 || null,
  plannedSets: setCountOf(slot) || null,
  state,
  reps: set.reps,
  loadKg: set.loadKg,
  perDumbbell: slot.equipment.includes('dumbbell'),
});

/**
 * A proposal is open for one day at most.
 */
const PROPOSAL_MS = 24 * 60 * 60 * 1000;

const endOfProposal = (): Date => new Date(clock.now().getTime() + PROPOSAL_MS);

/** For what is proposed for that day, or the week that it ends: approved later, it would change another one. */
export function untilEndOf({ account: { timezone: timeZone } }: Trainee, day: string): string {
  // With a start hour of 0 the day ends at midnight in the trainee's own timezone, whatever hour
  // the trainee's day starts at.
  const { end } = logicalDayOfKey(day, { timeZone, dayStartHour: 0 });
  // Whichever comes first: proposed at 20:00 for the same day, it ends at midnight, four hours
  // later; for a day later in the week, it ends after 24 hours.
  return new Date(Math.min(end.getTime(), endOfProposal().getTime())).toISOString();
}

/** What nobody has answered in time can't be answered any more. */
export function letExpire(card: { status: string; expiresAt: string } | null | undefined): void {
  // Both times are written by toISOString, in UTC and of one length, so comparing the texts
  // compares the times. The card is changed in place, and only while pending: what was answered
  // keeps its answer. To be called before a card is shown or answered, as nothing here runs by the
  // clock.
  if (card?.status === 'pending' && card.expiresAt <= clock.now().toISOString()) card.status = 'expired';
}

/**
 * The card is spread last, so what the caller gives replaces the defaults, such as an end from
 * untilEndOf. A field given as undefined would replace them as well.
 */
export const proposal = (
  card: Pick<Card<'workoutProposal'>, 'scope' | 'summaryHe' | 'beforeHe' | 'afterHe'> &
    Partial<Card<'workoutProposal'>>,
): Card<'workoutProposal'> => ({
  status: 'pending',
  advisories: [],
  expiresAt: endOfProposal().toISOString(),
  today: null,
  why: null,
  ...card,
});
