/*
 * Works out from a trainee's plan, the changes kept for a week and the recorded workouts how a
 * session stands in that week, what a day holds, the history and the weekly sets. Two lookups
 * carry most of it: sessionIndexOf ties a workout to a place in the present programme, and
 * weekdayOfSession gives a session its day once the week's moves are applied. completionOf turns
 * both into a state, which programInWeek, trainingOfDay and weeklySetsOf build on. States are
 * computed per call, so they follow the plan and workouts, while moveWorkouts rewrites the indexes
 * stored on the workouts themselves.
 */
import type { WeeklyMuscleSets } from '@/contracts/exercises/muscles';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { daysAfterMoves, type SessionMove } from '@/contracts/training/daysAfterMoves';
import type {
  SessionCompletion,
  TrainingHistory,
  TrainingHistoryEntry,
  TrainingToday,
  WorkoutProgram,
} from '@/contracts/training/records';
import type { TrainedSets } from '@/contracts/training/volumeZones';
import type { WorkoutSessionExercise } from '@/contracts/workoutSession/records';
import { nameOfSession } from '../../coaching/nameOfSession';
import { plannedSets, weeklySets } from '../../coaching/weeklySets';
import { calendarTodayOf, daysBetween, weekdayOf, weekStartOf } from '../../days';
import type { Trainee } from '../../trainee';
import { exercisesDone } from '../workoutSession/doneAs';
import type { Workout } from '../workoutSession/records';
import { endLeftOpen, finishedWorkouts, liveWorkout, workingSets } from '../workoutSession/workouts';
import { sessionsNow } from './lighterWeeks';
import { asPrepared, preparedToday } from './preparedSession';
import type { Plan, WeekChanges } from './records';

/**
 * Counts the asked week itself: 12 means that week and the 11 before it.
 */
const WEEKS_PUBLISHED = 12;

/**
 * A week without an entry gets a fresh empty object that isn't put into training.weeks, so writing
 * to that result would be lost.
 */
export const changesOfWeek = ({ training }: Trainee, weekStart: string): WeekChanges =>
  training.weeks[weekStart] ?? { skipped: [], moves: {} };

/** Sessions take the programme's days in turn; those beyond them have none. */
export const ownDayOfSession = ({ training: { plan } }: Trainee, session: number): TraineeWeekday | null =>
  plan?.days[session]?.weekday ?? null;

/**
 * Object keys come back as strings, hence the Number before they can serve as session indexes.
 */
const movesOfWeek = (trainee: Trainee, weekStart: string): SessionMove[] =>
  Object.entries(changesOfWeek(trainee, weekStart).moves).map(([sessionIndex, weekday]) => ({
    sessionIndex: Number(sessionIndex),
    weekday,
  }));

export function weekdayOfSession(
  trainee: Trainee,
  session: number,
  weekStart: string,
): TraineeWeekday | null {
  // Without a plan the list of own days is empty.
  const { sessions = [] } = trainee.training.plan?.program ?? {};
  // The own days of all sessions go in, not just the one asked for, because moves are applied to
  // the week as a whole.
  const own = sessions.map((_, index) => ownDayOfSession(trainee, index));
  return daysAfterMoves(own, movesOfWeek(trainee, weekStart))[session] ?? null;
}

/**
 * Seven days in a row hold every weekday once, so the search finds one: with a weekStart on a
 * Monday, Wednesday is place 2. The fallback satisfies the type.
 */
export const dateInWeek = (weekStart: string, weekday: TraineeWeekday): string =>
  [0, 1, 2, 3, 4, 5, 6]
    .map((place) => shiftDayKey(weekStart, place))
    .find((day) => weekdayOf(day) === weekday) ?? weekStart;

/** The session of the present programme that a workout was, or stood in for. */
function sessionIndexOf({ training: { plan } }: Trainee, { session }: Workout): number | null {
  if (!plan) return null;
  // A workout made under one of the plan's earlier ids still belongs to it; one with a null
  // workoutPlanId belongs to none.
  const isOfPlan = [plan.program.id, ...plan.earlierIds].some((id) => id === session.workoutPlanId);
  // The session stood in for takes precedence over the workout's own index.
  const index = session.replacesPlanSessionIndex ?? session.planSessionIndex;
  // Earlier programmes may have had more sessions.
  return isOfPlan && index !== null && index < plan.program.sessions.length ? index : null;
}

/** Sessions have come to other places, or gone, and their workouts with them. `before`: which one each of them was. */
export function moveWorkouts(trainee: Trainee, before: readonly (number | null)[]): void {
  // `before` is indexed by new place and holds old indexes. With [2, null, 0], workouts of old
  // session 2 go to place 0, those of 0 to place 2, and those of 1 get null. Call it once per
  // change, since a second call would map the new indexes again.
  for (const workout of trainee.workouts) {
    const index = sessionIndexOf(trainee, workout);
    if (index === null) continue;
    const place = before.includes(index) ? before.indexOf(index) : null;
    const { session } = workout;
    // Writes back to the field sessionIndexOf took the index from, so the other one keeps its
    // value.
    if (session.replacesPlanSessionIndex == null) session.planSessionIndex = place;
    else session.replacesPlanSessionIndex = place;
  }
}

export const workoutsOfWeek = (trainee: Trainee, weekStart: string): Workout[] =>
  finishedWorkouts(trainee).filter(({ localDate }) => weekStartOf(localDate) === weekStart);

/** How many of the programme's weeks lie before that one. It may have begun late in a week, which counts if it was trained in. */
export function weeksBefore(trainee: Trainee, { program, builtOn }: Plan, weekStart: string): number {
  // Two weeks after the first week, daysBetween gives 14, so the result is 2 if the programme was
  // trained in its first week and 1 if not. For an untrained first week 0 - 1 is raised to 0, as
  // are weeks before it.
  const first = weekStartOf(builtOn);
  const hasTrained = workoutsOfWeek(trainee, first).some(
    ({ localDate, session }) => localDate >= builtOn && session.workoutPlanId === program.id,
  );
  return Math.max(0, daysBetween(first, weekStart) / 7 - (hasTrained ? 0 : 1));
}

/** The programme with its sessions as they stand in the week of the given day. */
export function programInWeek(trainee: Trainee, plan: Plan, localDate: string): WorkoutProgram {
  const { program } = plan;
  const weekStart = weekStartOf(localDate);
  // With totalWeeks 4 and 5 weeks before, currentWeek is 1 + 5 % 4 = 2. Without a total, %
  // Infinity leaves the count unchanged and the weeks simply go on.
  return {
    ...program,
    // Who doesn't refresh the programme goes through it once more.
    currentWeek: 1 + (weeksBefore(trainee, plan, weekStart) % (program.totalWeeks ?? Infinity)),
    sessions: sessionsNow(trainee, plan).map((session, index) => {
      // What was prepared today applies to the current calendar week; other weeks show the session
      // as sessionsNow gives it.
      const isThisWeek = weekStart === weekStartOf(calendarTodayOf(trainee));
      const prepared = isThisWeek && preparedToday(trainee, index);
      return {
        ...(prepared ? asPrepared(session, prepared) : session),
        completion: completionOf(trainee, plan, index, weekStart),
      };
    }),
  };
}

function completionOf(trainee: Trainee, plan: Plan, index: number, weekStart: string): SessionCompletion {
  const ofSession = (workout: Workout) => sessionIndexOf(trainee, workout) === index;
  const live = liveWorkout(trainee);
  // A running workout counts towards the week it began in, even if it runs on into the next.
  const runs = live && weekStartOf(live.localDate) === weekStart && ofSession(live) ? live : undefined;
  const attempts = workoutsOfWeek(trainee, weekStart).filter(ofSession);
  // A completed attempt outranks a running one, and that outranks the last finished one. Completed
  // on Tuesday and broken off on Thursday thus remains completed, with both counted in
  // timesThisWeek.
  const whole = attempts.findLast(({ session }) => session.status === 'completed');
  const attempt = whole ?? runs ?? attempts.at(-1);
  return {
    state: attempt?.session.status ?? stateWithoutWorkout(trainee, plan, index, weekStart),
    lastCompletedAt: finishedWorkouts(trainee).findLast(ofSession)?.session.finalizedAt ?? null,
    timesThisWeek: attempts.length,
    attemptSessionId: attempt?.session.id ?? null,
  };
}

/** A day before the programme had it can't have been missed. */
function stateWithoutWorkout(trainee: Trainee, { days }: Plan, index: number, weekStart: string) {
  // A skip is checked before the date, so a skipped session doesn't turn into a missed one once
  // its day is over.
  if (changesOfWeek(trainee, weekStart).skipped.includes(index)) return 'skipped';
  const weekday = weekdayOfSession(trainee, index, weekStart);
  const day = weekday && dateInWeek(weekStart, weekday);
  // Say the session falls on the 10th. It is missed from the 11th on, not yet on the 10th itself,
  // and not at all if `since` is the 12th. A missing `since` falls back to the day and so excludes
  // nothing.
  const isMissed = day !== null && day >= (days[index]?.since ?? day) && day < calendarTodayOf(trainee);
  return isMissed ? 'missed_unresolved' : 'not_started';
}

/** Whether its day had gone by before the programme had the session: that week doesn't ask for it. */
export function isFromBefore(
  trainee: Trainee,
  { state }: SessionCompletion,
  index: number,
  weekStart = weekStartOf(calendarTodayOf(trainee)),
): boolean {
  // A past day that is still not_started is what stateWithoutWorkout leaves when `since` is later
  // than the day; a day really missed has another state and is still asked for.
  const weekday = weekdayOfSession(trainee, index, weekStart);
  return (
    state === 'not_started' && weekday !== null && dateInWeek(weekStart, weekday) < calendarTodayOf(trainee)
  );
}

export function trainingOfDay(trainee: Trainee, localDate: string): TrainingToday {
  const { plan } = trainee.training;
  const none = { sessionIndex: null, sessionId: null, title: null };
  // What was actually trained comes before what was planned; the plan is consulted when the day
  // has no workout.
  const workout = liveOf(trainee, localDate) ?? workoutOfDay(trainee, localDate);
  if (workout) {
    const { status, id, planSessionTitle, kind } = workout.session;
    const sessionIndex = sessionIndexOf(trainee, workout);
    // Index -1 yields undefined, so a workout outside the programme keeps its recorded title.
    const planned = plan?.program.sessions[sessionIndex ?? -1];
    // Another programme renames nothing that was done, and cardio in the place of a session is none.
    const isOfPlan = planned && kind !== 'cardio' && planned.title === planSessionTitle;
    const title = isOfPlan ? nameOfSession(planned) : planSessionTitle;
    return { state: status, sessionIndex, sessionId: id, title };
  }
  if (!plan) return { state: 'unplanned', ...none };

  const weekStart = weekStartOf(localDate);
  const sessions = programInWeek(trainee, plan, localDate).sessions;
  const days = sessions.map((_, index) => weekdayOfSession(trainee, index, weekStart));
  // The first session on that weekday is taken; with none, indexOf gives -1 and the session is
  // undefined.
  const sessionIndex = days.indexOf(weekdayOf(localDate));
  const session = sessions[sessionIndex];
  // A programme whose sessions have no days at all can't have rest days, so its days are
  // unplanned.
  if (!session) return { state: days.some(Boolean) ? 'rest' : 'unplanned', ...none };
  // Wednesday's session completed on Monday leaves Wednesday a rest day, and so does a skipped
  // one.
  const isOpen =
    session.completion.state === 'not_started' || session.completion.state === 'missed_unresolved';
  if (!isOpen) return { state: 'rest', ...none };
  return { state: 'planned', sessionIndex, sessionId: null, title: nameOfSession(session) };
}

/** A workout that runs is today's, too, when midnight has passed since it began. */
function liveOf(trainee: Trainee, localDate: string): Workout | undefined {
  const live = liveWorkout(trainee);
  // A run begun on the 10th is found for the 10th and, while it lasts, also for today.
  return localDate === live?.localDate || localDate === calendarTodayOf(trainee) ? live : undefined;
}

/** One of the programme comes before one beside it. */
function workoutOfDay(trainee: Trainee, localDate: string): Workout | undefined {
  const workouts = finishedWorkouts(trainee).filter((workout) => workout.localDate === localDate);
  // The last in list order wins; an empty day gives undefined, which sends trainingOfDay on to the
  // plan.
  return workouts.findLast((workout) => sessionIndexOf(trainee, workout) !== null) ?? workouts.at(-1);
}

export function trainingHistory(trainee: Trainee, localDate: string): TrainingHistory {
  const weekStartLocalDate = weekStartOf(localDate);
  // Starts 77 days before the asked week; `end` is the first day after that week and is itself
  // excluded.
  const oldest = shiftDayKey(weekStartLocalDate, -7 * (WEEKS_PUBLISHED - 1));
  const end = shiftDayKey(weekStartLocalDate, 7);
  // Has to come before the entries are built, as they copy status and times from the workouts.
  endLeftOpen(trainee);
  return {
    weekStartLocalDate,
    weeksPublished: WEEKS_PUBLISHED,
    entries: trainee.workouts
      .filter((workout) => workout.localDate >= oldest && workout.localDate < end)
      .map((workout) => historyEntry(trainee, workout)),
    sessionMoves: movesOfWeek(trainee, weekStartLocalDate),
  };
}

function historyEntry(trainee: Trainee, workout: Workout): TrainingHistoryEntry {
  // fromPlan can be true while programSessionIndex is null: the workout came from a programme that
  // the present plan doesn't continue, or its session is gone.
  const { session, localDate } = workout;
  return {
    id: session.id,
    localDate,
    status: session.status,
    sessionTitle: session.planSessionTitle,
    programSessionIndex: sessionIndexOf(trainee, workout),
    fromPlan: session.workoutPlanId !== null,
    startedAt: session.startedAt,
    finalizedAt: session.finalizedAt,
    workingSetCount: session.workingSetCount,
    durationMinutes: minutesOf(workout),
    ...(session.kind === 'cardio' && { kind: 'cardio' }),
  };
}

/**
 * Rounds to the nearest minute: 89 seconds give 1, 90 give 2, and under 30 give 0, which differs
 * from null for an unknown duration.
 */
export const minutesOf = ({ session: { durationSeconds } }: Workout): number | null =>
  durationSeconds == null ? null : Math.round(durationSeconds / 60);

export function weeklySetsOf(trainee: Trainee, plan: Plan, localDate: string): WeeklyMuscleSets {
  // Sessions whose day had passed before the programme had them are left out of the planned sets;
  // skipped and missed ones stay in.
  const weekStart = weekStartOf(localDate);
  const asked = sessionsNow(trainee, plan).filter(
    (_, index) => !isFromBefore(trainee, completionOf(trainee, plan, index, weekStart), index, weekStart),
  );
  const planned = plannedSets(asked.flatMap(({ exercises }) => exercises));
  const workouts = workoutsOfWeek(trainee, weekStart);
  const setsOf = (some: Workout[]) => some.flatMap((workout) => exercisesDone(workout).map(doneSets));
  // What was done of an earlier programme was planned as well.
  const earlier = workouts.filter(
    (workout) => workout.session.workoutPlanId !== null && sessionIndexOf(trainee, workout) === null,
  );
  // Sets of an earlier programme go into both lists, so 6 of them raise planned and done alike.
  // Workouts without a plan count as done alone.
  return weeklySets(weekStart, [...planned, ...setsOf(earlier)], setsOf(workouts), plan.request);
}

/**
 * Without metadata the sets are credited to no primary muscle.
 */
const doneSets = (slot: WorkoutSessionExercise): TrainedSets => ({
  primaryMuscles: slot.metadata?.primaryMuscles ?? [],
  secondaryMuscles: slot.metadata?.secondaryMuscles,
  sets: workingSets(slot).length,
});
