/*
 * Works out a shortened or a lightened form of a planned session and keeps it on the trainee for
 * today. Both forms begin with `wholeSession`, which gives either the session or a refusal, and
 * both describe their result as slots numbered from 1. `shortVariant` and `lightVariant` only
 * calculate, while `arm` writes the result to `trainee.training.prepared`. A refusal passes
 * through `arm` unchanged and leaves an earlier preparation where it was.
 */
import type { PrescribedExercise } from '@/contracts/exercises/prescription';
import type { ShortSessionOutcome } from '@/contracts/training/offers';
import type { WorkoutProgram } from '@/contracts/training/records';
import type { SessionRowDefault } from '@/contracts/workoutSession/records';
import { minutesOf, roundedLoad } from '../../coaching/prescription';
import { calendarTodayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { exerciseOfKey } from '../exercises/catalogue';
import { liveWorkout } from '../workoutSession/workouts';
import { requestNow } from './basis';
import { sessionsNow } from './lighterWeeks';
import { asPrepared, isWorking } from './preparedSession';
import type { PreparedSession } from './records';

// The shorter and the lighter form of a planned session. Its next start runs the one that was prepared last.

const { training: procedures } = signedIn;

type Session = WorkoutProgram['sessions'][number];
type Unavailable = Extract<ShortSessionOutcome, { status: 'unavailable' }>;

const unavailable = (reason: Unavailable['reason'], minimumMinutes: number | null = null): Unavailable => ({
  status: 'unavailable',
  reason,
  minimumMinutes,
});

/** The whole session, or why nothing can be prepared. */
function wholeSession(trainee: Trainee, sessionIndex: number): Session | Unavailable {
  const { plan } = trainee.training;
  if (!plan) return unavailable('no_active_plan');
  if (liveWorkout(trainee)) return unavailable('session_live');
  // An index that no session has gives undefined, which becomes a refusal here rather than an
  // error later on.
  return sessionsNow(trainee, plan)[sessionIndex] ?? unavailable('no_schedule');
}

/**
 * An exercise that isn't working or has no prescription drops out. The place in this list plus one
 * becomes the `slotIndex`, so what drops out leaves no gap in the numbering.
 */
const numbersOf = ({ exercises }: Session): PrescribedExercise[] =>
  exercises.filter(isWorking).flatMap(({ prescribed }) => prescribed ?? []);

/** Another form of a session, before anybody has agreed to it. */
type Variant = { status: 'possible'; prepared: Omit<PreparedSession, 'onlyOn'>; minutes: number };

/** It is for today: a week later the whole session is meant again. */
function arm(trainee: Trainee, variant: Variant | Unavailable): ShortSessionOutcome {
  if (variant.status === 'unavailable') return variant;
  // There is a single field for this, so a second preparation replaces the first, even one for
  // another session.
  trainee.training.prepared = { ...variant.prepared, onlyOn: calendarTodayOf(trainee) };
  return { status: 'armed', minutes: variant.minutes };
}

/**
 * This only stops the dropping of exercises. A session that has a single one can still be armed if
 * it fits the time.
 */
const FEWEST_EXERCISES = 2;
const SHORT_SETS = 2;

export function shortVariant(trainee: Trainee, sessionIndex: number, minutes: number): Variant | Unavailable {
  const session = wholeSession(trainee, sessionIndex);
  // A refusal is told from a session by its `status` key alone, so a session must not get a field
  // of that name.
  if ('status' in session) return session;
  const slots = numbersOf(session).map(({ sets }, place) => ({
    slotIndex: place + 1,
    targetSets: Math.min(SHORT_SETS, sets),
  }));
  // A function and not a value, because the time has to be measured again after each slot that
  // goes.
  const taken = () => minutesOf(asPrepared(session, { slots }).exercises);
  // Exercises go from the end, so the first ones of the session stay. With five slots and 20
  // minutes wanted, the fifth goes, then the fourth, until the rest fits or two are left.
  while (slots.length > FEWEST_EXERCISES && taken() > minutes) slots.pop();
  // Rounded up so that the minimum is enough when it is asked for: 17.2 minutes become 18, and a
  // request for 18 succeeds.
  if (taken() > minutes) return unavailable('no_viable_shape', Math.ceil(taken()));
  return { status: 'possible', prepared: { sessionIndex, slots }, minutes: Math.round(taken()) };
}

const LIGHTER_BY = 0.8;

export function lightVariant(trainee: Trainee, sessionIndex: number): Variant | Unavailable {
  const session = wholeSession(trainee, sessionIndex);
  if ('status' in session) return session;
  const slots = numbersOf(session).map((numbers, place) => {
    // One set fewer, but never none: 4 become 3, and 1 stays 1.
    const targetSets = Math.max(1, numbers.sets - 1);
    const rowDefaults = Array.from({ length: targetSets }, (_, row) => lightRow(trainee, numbers, row + 1));
    return { slotIndex: place + 1, targetSets, rowDefaults };
  });
  const minutes = minutesOf(asPrepared(session, { slots }).exercises);
  return { status: 'possible', prepared: { sessionIndex, slots }, minutes: Math.round(minutes) };
}

/**
 * One row of a lighter set: the lower end of the rep range (8 of 8 to 12), the usual hold time and
 * a reduced load.
 */
function lightRow(
  trainee: Trainee,
  { exerciseKey, loadKg, suggestedStartKg, repRange, holdSeconds }: PrescribedExercise,
  ordinal: number,
): SessionRowDefault {
  const { plan } = trainee.training;
  // A usual 50 kg aims at 40. If rounding gives 42.5 the row gets that, and if it gives 55 the row
  // stays at 50. Without a usual load, or without a known exercise, there is nothing to reduce and
  // the value goes through as it is.
  const usual = loadKg ?? suggestedStartKg;
  const exercise = exerciseOfKey(exerciseKey);
  return {
    kind: 'working',
    ordinal,
    reps: repRange?.min ?? null,
    // The lightest that is there may be more than the trainee has lifted.
    loadKg:
      usual && exercise && plan
        ? Math.min(usual, roundedLoad(exercise, usual * LIGHTER_BY, requestNow(trainee, plan)))
        : usual,
    durationSeconds: holdSeconds,
    source: 'plan',
    sourceDay: null,
  };
}

export const armShortSession = (trainee: Trainee, sessionIndex: number, minutes: number) =>
  arm(trainee, shortVariant(trainee, sessionIndex, minutes));

export const armLightSession = (trainee: Trainee, sessionIndex: number) =>
  arm(trainee, lightVariant(trainee, sessionIndex));

const prepareShortSession = procedures.prepareShortSession.handler(({ input, context: { trainee } }) =>
  armShortSession(trainee, input.planSessionIndex, input.minutes),
);

const prepareLightSession = procedures.prepareLightSession.handler(({ input, context: { trainee } }) =>
  armLightSession(trainee, input.planSessionIndex),
);

export const variants = { prepareShortSession, prepareLightSession };
