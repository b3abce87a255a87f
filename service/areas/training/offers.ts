import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type { CoachSignal, CoachSignalKind, LoadOffer } from '@/contracts/training/offers';
import { clock } from '../../clock';
import { calendarTodayOf, daysBetween, weekStartOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { exercisesDone } from '../workoutSession/doneAs';
import { finishedWorkouts, liveWorkout } from '../workoutSession/workouts';
import { withNumbers } from './lighterWeeks';
import { activateProgram, daysFor, revisePlan, storedBasis } from './programs';
import type { Plan } from './records';
import { refreshedSessions } from './refresh';
import { workoutsOfWeek } from './trainingWeek';

const { training: procedures } = signedIn;

/** More at once would be a chore. */
const MOST_LOAD_OFFERS = 2;

/** Who did all repetitions of an exercise the last time is offered the next load. */
function loadOffers(trainee: Trainee, { program }: Plan): LoadOffer[] {
  const lines = program.sessions.flatMap(({ exercises }) => exercises);
  const slots = finishedWorkouts(trainee).flatMap(exercisesDone).toReversed();
  const offers = lines.flatMap(({ name, prescribed, metadata }): LoadOffer[] => {
    const sets = slots
      .find(({ performedExerciseId, sets }) => performedExerciseId === metadata?.id && sets.length > 0)
      ?.sets.filter(({ setKind }) => setKind === 'working');
    if (!sets?.length || !prescribed?.repRange || !prescribed.loadStepKg) return [];
    if (prescribed.setKind !== 'working') return [];
    const { exerciseKey, repRange, loadKg, loadStepKg } = prescribed;
    const currentLoadKg = Math.min(...sets.map((set) => set.loadKg ?? 0));
    const isMastered = sets.length >= prescribed.sets && sets.every(({ reps }) => reps >= repRange.max);
    if (!currentLoadKg || !isMastered || currentLoadKg < (loadKg ?? 0)) return [];
    return [
      {
        exerciseKey,
        exerciseName: name,
        reason: 'all_repetitions_done',
        currentLoadKg,
        proposedLoadKg: currentLoadKg + loadStepKg,
        actionable: true,
      },
    ];
  });
  const keys = offers.map(({ exerciseKey }) => exerciseKey);
  return offers
    .filter((offer, place) => keys.indexOf(offer.exerciseKey) === place)
    .slice(0, MOST_LOAD_OFFERS);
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
function signals(trainee: Trainee, { program, builtOn }: Plan): CoachSignal[] {
  const today = calendarTodayOf(trainee);
  const { easedUntil, resumedOn } = trainee.training;
  const last = finishedWorkouts(trainee).at(-1);
  if (easedUntil) return easedUntil <= today ? [signal('resume_after_break', easedUntil)] : [];
  // Who has just gone back to the usual is left to train.
  if (resumedOn && daysBetween(resumedOn, today) < LONG_BREAK_DAYS) return [];
  if (last && daysBetween(last.localDate, today) >= LONG_BREAK_DAYS) {
    return [signal('return_from_break', last.localDate)];
  }
  const week = weekStartOf(today);
  if (daysBetween(weekStartOf(builtOn), week) / 7 >= (program.totalWeeks ?? Infinity)) {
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
    loads: plan ? loadOffers(trainee, plan) : [],
    signals: plan ? signals(trainee, plan) : [],
    easedReturn: easedUntil && easedUntil > calendarTodayOf(trainee) ? { until: easedUntil } : null,
  };
});

const acceptLoadOffer = procedures.acceptLoadOffer.handler(({ input, context: { trainee } }) => {
  const { plan } = trainee.training;
  const offer =
    plan && loadOffers(trainee, plan).find(({ exerciseKey }) => exerciseKey === input.exerciseKey);
  if (!plan || !offer?.proposedLoadKg) return { status: 'not_offered' as const };
  trainee.training.newLoads[offer.exerciseKey] = {
    loadKg: offer.proposedLoadKg,
    since: clock.now().toISOString(),
  };
  // The programme stays what it was: only the proposed load grows.
  Object.assign(
    plan.program,
    withNumbers(plan.program, ({ exerciseKey, setKind }) =>
      exerciseKey === input.exerciseKey && setKind === 'working' ? { loadKg: offer.proposedLoadKg } : {},
    ),
  );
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
