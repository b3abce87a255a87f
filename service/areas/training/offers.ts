import { isDeepStrictEqual } from 'node:util';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type { CoachSignal, CoachSignalKind } from '@/contracts/training/offers';
import { nextHeavier } from '../../coaching/prescription';
import { calendarTodayOf, daysBetween, weekStartOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { circumstancesOf, harms } from '../exercises/circumstances';
import { exerciseOfId } from '../exercises/exerciseRecords';
import { timesDone } from '../workoutSession/lastTimes';
import { prescribedFor } from '../workoutSession/newLoad';
import { finishedWorkouts, liveWorkout } from '../workoutSession/workouts';
import { requestNow, storedBasis } from './basis';
import { activateProgram, daysFor, revisePlan } from './programs';
import type { Plan } from './records';
import { refreshedSessions } from './refresh';
import { weeksBefore, workoutsOfWeek } from './trainingWeek';

const { training: procedures } = signedIn;

/** More at once would be a chore. */
const MOST_LOAD_OFFERS = 2;
/** Who has tried a load and gone back to the one before isn't offered it again for so many times. */
const TIMES_AFTER_TRYING = 2;

/** Who did all repetitions of an exercise the last time is offered the next load; what was done last comes first. */
function loadOffers(trainee: Trainee) {
  const { plan } = trainee.training;
  if (!plan || circumstancesOf(trainee).gentle) return [];
  return [...timesDone(trainee)].flatMap(([exerciseId, [last, ...earlier]]) => {
    const exercise = exerciseOfId(exerciseId);
    const prescribed = prescribedFor(trainee, exerciseId, last?.workout.session.planSessionIndex);
    if (!last || !exercise || !prescribed?.repRange || !prescribed.loadStepKg) return [];
    const { exerciseKey, repRange } = prescribed;
    const [currentLoadKg, ...others] = new Set(last.sets.map(({ loadKg }) => loadKg));
    const isMastered =
      last.sets.length >= prescribed.sets && last.sets.every(({ reps }) => reps >= repRange.max);
    const isTaken = last.workout.nextLoads?.[exerciseKey];
    if (!currentLoadKg || others.length || !isMastered || isTaken || harms(exercise, trainee)) return [];
    const proposedLoadKg = nextHeavier(exercise, currentLoadKg, requestNow(trainee, plan));
    const alike = earlier.filter(
      ({ asked }) => !asked || !last.asked || isDeepStrictEqual(asked, last.asked),
    );
    const tried = alike.slice(0, TIMES_AFTER_TRYING).flatMap(({ sets }) => sets);
    if (!proposedLoadKg || tried.some(({ loadKg }) => loadKg === proposedLoadKg)) return [];
    const offer = {
      exerciseKey,
      exerciseName: exercise.nameHe,
      reason: 'all_repetitions_done',
      currentLoadKg,
      proposedLoadKg,
      actionable: true,
    };
    return { workout: last.workout, offer };
  });
}

const LONG_BREAK_DAYS = 14;
const LIGHTER_DAYS = 7;
const OBSERVED_WEEKS = 3;

const signal = (kind: CoachSignalKind, reasonCode: string, params = {}): CoachSignal => ({
  kind,
  mode: 'confirmation_required',
  reasonCode,
  actionable: true,
  params,
});

/** The coach says one thing at a time: what matters most comes first. */
function signals(trainee: Trainee, plan: Plan): CoachSignal[] {
  const { program, builtOn } = plan;
  const today = calendarTodayOf(trainee);
  const { easedUntil, resumedOn } = trainee.training;
  const last = finishedWorkouts(trainee).at(-1);
  // The lighter week ends by itself. Its question stands for another one, unless somebody has answered it by training.
  const hasResumed = last && easedUntil && last.localDate >= easedUntil;
  if (easedUntil && !hasResumed && daysBetween(easedUntil, today) < LIGHTER_DAYS) {
    return today < easedUntil ? [] : [signal('resume_after_break', easedUntil)];
  }
  // Who has just gone back to the usual is left to train.
  const usualSince = easedUntil ?? resumedOn;
  if (usualSince && daysBetween(usualSince, today) < LONG_BREAK_DAYS) return [];
  if (last && daysBetween(last.localDate, today) >= LONG_BREAK_DAYS) {
    return [signal('return_from_break', last.localDate)];
  }
  const week = weekStartOf(today);
  if (weeksBefore(trainee, plan, week) >= (program.totalWeeks ?? Infinity)) {
    return [signal('block_rotation_due', program.id)];
  }
  const actual = usualSessions(trainee, week);
  const planned = program.sessionsPerWeek;
  const isKnown = daysBetween(builtOn, week) >= 7 * OBSERVED_WEEKS;
  return isKnown && actual > 0 && actual < planned
    ? [signal('refit_frequency', week, { actual, planned })]
    : [];
}

/** The most in any of the last weeks: some days of illness make no habit. */
const usualSessions = (trainee: Trainee, week: string): number => {
  const weeks = Array.from({ length: OBSERVED_WEEKS }, (_, place) => shiftDayKey(week, -7 * (place + 1)));
  return Math.max(...weeks.map((start) => workoutsOfWeek(trainee, start).length));
};

const offers = procedures.offers.handler(({ context: { trainee } }) => {
  const { plan, easedUntil } = trainee.training;
  return {
    loads: loadOffers(trainee)
      .slice(0, MOST_LOAD_OFFERS)
      .map(({ offer }) => offer),
    signals: plan ? signals(trainee, plan) : [],
    easedReturn: easedUntil && easedUntil > calendarTodayOf(trainee) ? { until: easedUntil } : null,
  };
});

const acceptLoadOffer = procedures.acceptLoadOffer.handler(({ input, context: { trainee } }) => {
  const found = loadOffers(trainee).find(({ offer }) => offer.exerciseKey === input.exerciseKey);
  if (!found) return { status: 'not_offered' as const };
  const { workout, offer } = found;
  // The programme stays what it was: only the proposed load grows.
  workout.nextLoads = { ...workout.nextLoads, [offer.exerciseKey]: offer.proposedLoadKg };
  return { status: 'accepted' as const };
});

const acceptCoachSignal = procedures.acceptCoachSignal.handler(({ input, context: { trainee }, errors }) => {
  if (liveWorkout(trainee)) throw errors.REBUILD_BLOCKED_BY_SESSION();
  const { plan } = trainee.training;
  const offered = plan && signals(trainee, plan).find(({ kind }) => kind === input.kind);
  if (!offered) return { status: 'not_offered' as const };
  const today = calendarTodayOf(trainee);
  if (input.kind === 'return_from_break' || input.kind === 'resume_after_break') {
    const isResumed = input.kind === 'resume_after_break';
    trainee.training.easedUntil = isResumed ? null : shiftDayKey(today, LIGHTER_DAYS);
    trainee.training.resumedOn = isResumed ? today : null;
    return { status: 'accepted' as const, planId: revisePlan(trainee, plan, {}) };
  }
  if (input.kind === 'block_rotation_due') {
    plan.builtOn = today;
    const planId = revisePlan(trainee, plan, { sessions: refreshedSessions(trainee, plan) });
    return { status: 'accepted' as const, planId };
  }
  const basis = storedBasis(trainee);
  const { actual = plan.program.sessionsPerWeek } = offered.params;
  const preferredDays = daysFor(trainee, actual);
  const outcome = activateProgram(trainee, {
    ...basis,
    answers: { ...basis.answers, t02: { sessionsPerWeek: actual, preferredDays } },
  });
  const built = trainee.training.plan;
  if (outcome.status !== 'active' || !built) return { status: 'refused' as const, reason: outcome.status };
  return { status: 'accepted' as const, planId: built.program.id };
});

const respondToReview = procedures.respondToReview.handler(({ input, context: { trainee } }) => {
  const { plan, review } = trainee.training;
  if (!plan || review?.id !== input.proposalId) return { status: 'stale' as const };
  trainee.training.review = null;
  if (input.decision === 'reject') return { status: 'rejected' as const };
  trainee.training.lighterUntil = shiftDayKey(calendarTodayOf(trainee), LIGHTER_DAYS);
  revisePlan(trainee, plan, {});
  return { status: 'applied' as const };
});

export const offering = { offers, acceptLoadOffer, acceptCoachSignal, respondToReview };
