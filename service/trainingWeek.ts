/*
 * Works out how a trainee's programme stands in a given week or on a given day, from the plan, the
 * finished workouts and the preferred weekdays. Nothing is stored: the views are computed anew
 * from the records passed in. A session is known by its index in the programme, which ties it both
 * to a preferred day and to the workouts that completed it. The view of a day builds on that of
 * its week, while the history and the weekly sets start from the workouts.
 */
import type { WeeklyMuscleSets } from '@/contracts/exercises/muscles';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import type {
  SessionCompletion,
  TrainingHistory,
  TrainingToday,
  WorkoutProgram,
} from '@/contracts/training/records';
import { weeklySets } from './coaching/weeklySets';
import { daysBetween, inWeekOrder, todayOf, weekdayOf, weekStartOf } from './days';
import type { FinishedWorkout, Plan, Trainee } from './trainee';

const WEEKS_PUBLISHED = 12;

/**
 * The order matters, since a day's place in this list is the index of the session that takes it.
 */
const preferredDaysOf = ({ answers }: Trainee) => inWeekOrder(answers.t02?.preferredDays ?? []);

/** Sessions take the trainee's days in turn; those beyond them have none. */
const weekdayOfSession = (trainee: Trainee, session: number): TraineeWeekday | null =>
  preferredDaysOf(trainee)[session] ?? null;

/**
 * `weekStart` must itself be the first day of a week; any other day matches nothing.
 */
export const workoutsOfWeek = ({ workouts }: Trainee, weekStart: string): FinishedWorkout[] =>
  workouts.filter(({ localDate }) => weekStartOf(localDate) === weekStart);

/** The programme with its sessions as they stand in the week of the given day. */
export function programInWeek(trainee: Trainee, plan: Plan, localDate: string): WorkoutProgram {
  const { program } = plan;
  const weekStart = weekStartOf(localDate);
  // Both dates are taken back to the start of their weeks, so the division comes out whole: 14
  // days apart gives week 3. With 8 weeks in total, week 10 is shown as 8.
  const week = 1 + daysBetween(weekStartOf(plan.builtOn), weekStart) / 7;
  return {
    ...program,
    currentWeek: Math.min(Math.max(1, week), program.totalWeeks ?? week),
    sessions: program.sessions.map((session, index) => ({
      ...session,
      completion: completionOf(trainee, plan, index, weekStart),
    })),
  };
}

/**
 * A workout in the week outweighs a missed day. `lastCompletedAt` looks beyond the week and relies
 * on the workouts being oldest first.
 */
function completionOf(trainee: Trainee, plan: Plan, session: number, weekStart: string): SessionCompletion {
  const ofSession = ({ sessionIndex }: FinishedWorkout) => sessionIndex === session;
  const thisWeek = workoutsOfWeek(trainee, weekStart).filter(ofSession);
  return {
    state: thisWeek.length
      ? 'completed'
      : isMissed(trainee, plan, session, weekStart)
        ? 'missed_unresolved'
        : 'not_started',
    lastCompletedAt: trainee.workouts.findLast(ofSession)?.finalizedAt ?? null,
    timesThisWeek: thisWeek.length,
    attemptSessionId: thisWeek.at(-1)?.id ?? null,
  };
}

/** Days before the programme was there can't have been missed. */
function isMissed(trainee: Trainee, { builtOn }: Plan, session: number, weekStart: string): boolean {
  // A session without a weekday finds no day and is never missed. Built on Tuesday and seen on
  // Thursday, a Tuesday session is missed, but Sunday's and Thursday's aren't.
  const day = [0, 1, 2, 3, 4, 5, 6]
    .map((place) => shiftDayKey(weekStart, place))
    .find((one) => weekdayOf(one) === weekdayOfSession(trainee, session));
  return day !== undefined && day >= builtOn && day < todayOf(trainee);
}

export function trainingOfDay(trainee: Trainee, localDate: string): TrainingToday {
  const { plan } = trainee.training;
  const none = { sessionIndex: null, sessionId: null, title: null };
  if (!plan) return { state: 'unplanned', ...none };
  const workout = trainee.workouts.find((one) => one.localDate === localDate);
  const days = preferredDaysOf(trainee);
  // A workout done that day decides the session, even off its planned day. Otherwise the weekday
  // does, and -1 finds no session.
  const sessionIndex = workout?.sessionIndex ?? days.indexOf(weekdayOf(localDate));
  const session = programInWeek(trainee, plan, localDate).sessions[sessionIndex];
  if (!session) return { state: days.length ? 'rest' : 'unplanned', ...none };
  // The session was already done on another day of this week, so its planned day turns into rest.
  if (!workout && session.completion.state === 'completed') return { state: 'rest', ...none };
  return {
    state: workout ? 'completed' : 'planned',
    sessionIndex,
    sessionId: workout?.id ?? null,
    title: session.shapeName ?? session.title,
  };
}

export function trainingHistory(trainee: Trainee, localDate: string): TrainingHistory {
  const weekStartLocalDate = weekStartOf(localDate);
  // Eleven weeks back, 77 days, because the current week counts as one of the twelve.
  const oldest = shiftDayKey(weekStartLocalDate, -7 * (WEEKS_PUBLISHED - 1));
  return {
    weekStartLocalDate,
    weeksPublished: WEEKS_PUBLISHED,
    entries: trainee.workouts
      .filter((workout) => workout.localDate >= oldest)
      .map((workout) => ({
        id: workout.id,
        localDate: workout.localDate,
        status: 'completed',
        sessionTitle: workout.title,
        programSessionIndex: workout.sessionIndex,
        startedAt: workout.startedAt,
        finalizedAt: workout.finalizedAt,
        workingSetCount: workout.sets,
        durationMinutes: workout.minutes,
      })),
  };
}

export function weeklySetsOf(
  trainee: Trainee,
  { program, request }: Plan,
  localDate: string,
): WeeklyMuscleSets {
  const weekStart = weekStartOf(localDate);
  // Counts the exercises the programme plans for each finished session, not what was logged. A
  // session done twice counts twice, and an index the programme lacks adds nothing.
  const done = workoutsOfWeek(trainee, weekStart).flatMap(
    ({ sessionIndex }) => program.sessions[sessionIndex]?.exercises ?? [],
  );
  const planned = program.sessions.flatMap(({ exercises }) => exercises);
  return weeklySets(weekStart, planned, done, request);
}
