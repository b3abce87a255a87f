import type { Exercise } from '@/contracts/exercises/prescription';
import type { ShortSessionOutcome } from '@/contracts/training/offers';
import type { SessionRowDefault } from '@/contracts/workoutSession/records';
import { minutesOf } from '../../coaching/prescription';
import { calendarTodayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { liveWorkout } from '../workoutSession/workouts';
import { sessionsNow } from './lighterWeeks';
import type { PreparedSession } from './records';

// The shorter and the lighter form of a planned session. Its next start runs the one that was prepared last.

const { training: procedures } = signedIn;

type Line = Exercise & { prescribed: NonNullable<Exercise['prescribed']> };
type Unavailable = Extract<ShortSessionOutcome, { status: 'unavailable' }>;

const unavailable = (reason: Unavailable['reason'], minimumMinutes: number | null = null): Unavailable => ({
  status: 'unavailable',
  reason,
  minimumMinutes,
});

/** What a session is made of, or why nothing can be prepared. */
function linesOf(trainee: Trainee, sessionIndex: number): Line[] | Unavailable {
  const { plan } = trainee.training;
  if (!plan) return unavailable('no_active_plan');
  if (liveWorkout(trainee)) return unavailable('session_live');
  const session = sessionsNow(trainee, plan)[sessionIndex];
  if (!session) return unavailable('no_schedule');
  return session.exercises.filter((line): line is Line => line.prescribed !== null);
}

const isWorking = ({ prescribed }: Line) => prescribed.setKind === 'working';

/** Another form of a session, before anybody has agreed to it. */
type Variant = { status: 'possible'; prepared: Omit<PreparedSession, 'onlyOn'>; minutes: number };

/** It is for today: a week later the whole session is meant again. */
function arm(trainee: Trainee, variant: Variant | Unavailable): ShortSessionOutcome {
  if (variant.status === 'unavailable') return variant;
  trainee.training.prepared = { ...variant.prepared, onlyOn: calendarTodayOf(trainee) };
  return { status: 'armed', minutes: variant.minutes };
}

const FEWEST_EXERCISES = 2;
const SHORT_SETS = 2;

export function shortVariant(trainee: Trainee, sessionIndex: number, minutes: number): Variant | Unavailable {
  const lines = linesOf(trainee, sessionIndex);
  if (!Array.isArray(lines)) return lines;
  const warmup = lines.filter(({ prescribed }) => prescribed.setKind === 'warmup');
  const working = lines.filter(isWorking).map((line) => ({
    ...line,
    prescribed: { ...line.prescribed, sets: Math.min(SHORT_SETS, line.prescribed.sets) },
  }));
  let count = working.length;
  const taken = () => [...warmup, ...working.slice(0, count)];
  while (count > FEWEST_EXERCISES && minutesOf(taken()) > minutes) count -= 1;
  if (minutesOf(taken()) > minutes) {
    return unavailable('no_viable_shape', Math.ceil(minutesOf(taken())));
  }
  const slots = working
    .slice(0, count)
    .map(({ prescribed }, place) => ({ slotIndex: place + 1, targetSets: prescribed.sets }));
  return { status: 'possible', prepared: { sessionIndex, slots }, minutes: Math.round(minutesOf(taken())) };
}

const LIGHTER_BY = 0.8;

export function lightVariant(trainee: Trainee, sessionIndex: number): Variant | Unavailable {
  const lines = linesOf(trainee, sessionIndex);
  if (!Array.isArray(lines)) return lines;
  const lighter = lines.map((line) => ({
    ...line,
    prescribed: { ...line.prescribed, sets: Math.max(1, line.prescribed.sets - 1) },
  }));
  const slots = lighter.filter(isWorking).map(({ prescribed }, place) => ({
    slotIndex: place + 1,
    targetSets: prescribed.sets,
    rowDefaults: Array.from({ length: prescribed.sets }, (_, row) => lightRow(prescribed, row + 1)),
  }));
  return { status: 'possible', prepared: { sessionIndex, slots }, minutes: Math.round(minutesOf(lighter)) };
}

function lightRow(
  { loadKg, suggestedStartKg, loadStepKg, repRange, holdSeconds }: Line['prescribed'],
  ordinal: number,
): SessionRowDefault {
  const usual = loadKg ?? suggestedStartKg;
  const step = loadStepKg ?? 1;
  return {
    kind: 'working',
    ordinal,
    reps: repRange?.min ?? null,
    loadKg: usual && Math.max(step, Math.floor((usual * LIGHTER_BY) / step) * step),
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
