import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { SessionMove } from '@/contracts/training/daysAfterMoves';
import type {
  SessionCompletion,
  SessionCompletionState,
  Training,
  TrainingHistory,
  TrainingHistoryEntry,
  TrainingToday,
  WorkoutProgram,
} from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { sessionTitle } from '@/domain/program/planSession';
import { completionByAttempts } from '@/domain/program/trainingAttempts';
import { isWeekdayPast, sessionWeekdays, weekMoves } from '@/domain/program/week/sessionWeekdays';
import { setsOfDay } from '@/domain/program/week/setsOfDay';
import { todayAfterWorkouts } from '@/domain/program/week/trainingOnDay';
import { type LocalDate, localDateOf, weekdayOfLocalDate, weekStartLocalDate } from '@/session/days/dates';

// The trainee's training as the service will tell it once a change has reached it.

/** Skipped on its own day, it leaves a day of rest. */
export const withSessionSkipped = (training: Training, index: number): Training =>
  withSessionState(training, index, 'skipped', false);

/** Taken up again, it waits for its day, or has been missed by now. */
export function withSessionUnskipped(training: Training, index: number): Training {
  const isForToday = weekdayOfSession(training, index) === weekdayOfLocalDate(training.localDate);
  return withSessionState(training, index, untrainedState(training, index), isForToday);
}

function weekdayOfSession(
  { program, preferredTrainingDays, trainingHistory }: Training,
  index: number,
): TraineeWeekday | null {
  const count = program?.sessions.length ?? 0;
  return sessionWeekdays(count, preferredTrainingDays, weekMoves(trainingHistory))[index] ?? null;
}

const untrainedState = (training: Training, index: number) =>
  isWeekdayPast(weekdayOfSession(training, index), weekdayOfLocalDate(training.localDate))
    ? 'missed_unresolved'
    : 'not_started';

/** What has become of a session in a week of these workouts. */
export function completionIn(
  training: Training,
  week: Parameters<typeof completionByAttempts>[0],
  index: number,
): SessionCompletion {
  const completion = completionByAttempts(week, index);
  if (completion.attemptSessionId) return completion;
  const isSkipped = training.program?.sessions[index]?.completion.state === 'skipped';
  return { ...completion, state: isSkipped ? 'skipped' : untrainedState(training, index) };
}

/**
 * A workout has ended: the training of the day on which it began, if it was one. Who only looked into it hasn't trained, and
 * after midnight the new day is as it was planned.
 */
export function withWorkoutOver(
  training: Training,
  workout: WorkoutSessionView,
  dayOf: (at: Date) => LocalDate = localDateOf,
): Training {
  const { program, todayTraining: today, trainingHistory: history, localDate } = training;
  const { id, status, workingSetCount } = workout;
  if (!program || !today || status === 'in_progress') return training;
  const startedOn = dayOf(new Date(workout.startedAt));
  const weekStart = weekStartLocalDate(localDate);
  const isOfWeek = workingSetCount > 0 && startedOn >= weekStart && startedOn <= localDate;
  const isTodays = today.sessionId === id || (isOfWeek && startedOn === localDate);
  const index = liveSessionIndex(program.sessions, workout);
  const isToldOf = index !== null && program.sessions[index]?.completion.attemptSessionId === id;
  if (!isOfWeek && !isTodays && !isToldOf) return training;

  const entries = withAttempt(history?.entries ?? [], workout, index, startedOn);
  const week = { weekStartLocalDate: weekStart, entries };
  const over: Training = {
    ...training,
    program:
      index === null ? program : completionChanged(program, index, completionIn(training, week, index)),
    trainingHistory: history && { ...history, entries },
    completedSets: setsOfDay(training, workout, dayOf),
  };
  return isTodays ? { ...over, todayTraining: todayAfterWorkouts(over, entries) } : over;
}

/** The service may not have told yet that it began. */
function withAttempt(
  entries: readonly TrainingHistoryEntry[],
  { id, status, workingSetCount, ...workout }: WorkoutSessionView,
  programSessionIndex: number | null,
  startedOn: LocalDate,
): TrainingHistoryEntry[] {
  const known = entries.find((entry) => entry.id === id);
  const attempt: TrainingHistoryEntry = {
    localDate: startedOn,
    sessionTitle: workout.planSessionTitle,
    programSessionIndex,
    startedAt: workout.startedAt,
    ...known,
    finalizedAt: workout.finalizedAt,
    durationMinutes: workout.durationSeconds == null ? null : Math.round(workout.durationSeconds / 60),
    ...(workout.kind === 'cardio' && { kind: 'cardio' }),
    id,
    status: status === 'in_progress' ? 'completed_partial' : status,
    workingSetCount,
  };
  return known ? entries.map((entry) => (entry === known ? attempt : entry)) : [...entries, attempt];
}

function withSessionState(
  training: Training,
  index: number,
  state: SessionCompletionState,
  isForToday: boolean,
): Training {
  const { program, todayTraining } = training;
  if (!program?.sessions[index]) return training;
  return {
    ...training,
    program: completionChanged(program, index, { state }),
    ...(todayTraining && { todayTraining: todayAfter(todayTraining, program, index, isForToday) }),
  };
}

const completionChanged = (
  program: WorkoutProgram,
  index: number,
  change: Partial<SessionCompletion>,
): WorkoutProgram => ({
  ...program,
  sessions: program.sessions.map((session, place) =>
    place === index ? { ...session, completion: { ...session.completion, ...change } } : session,
  ),
});

/**
 * Puts a session on another day of its week; without a day, back on its own, which can't have been missed while it is new.
 * `localDate` is today.
 */
export function withSessionMoved(
  training: Training,
  sessionIndex: number,
  weekday: TraineeWeekday | null,
  localDate: LocalDate,
  isOwnNew = false,
): Training {
  const { program, trainingHistory: history, preferredTrainingDays, todayTraining } = training;
  const session = program?.sessions[sessionIndex];
  if (!program || !history || !session) return training;

  const count = program.sessions.length;
  const own = sessionWeekdays(count, preferredTrainingDays)[sessionIndex] ?? null;
  const others = weekMoves(history).filter((move) => move.sessionIndex !== sessionIndex);
  const moves =
    weekday && weekday !== own
      ? [...others, { sessionIndex, weekday }].sort((a, b) => a.sessionIndex - b.sessionIndex)
      : others;
  const day = sessionWeekdays(count, preferredTrainingDays, moves)[sessionIndex] ?? null;
  const today = weekdayOfLocalDate(localDate);

  const isPast = !isOwnNew && isWeekdayPast(day, today);
  const state = stateAfterMove(session.completion.state, weekday !== null, isPast);
  return {
    ...training,
    program: completionChanged(program, sessionIndex, { state }),
    trainingHistory: withMoves(history, moves),
    ...(todayTraining &&
      training.localDate === localDate && {
        todayTraining: todayAfter(todayTraining, program, sessionIndex, day === today),
      }),
  };
}

function stateAfterMove(
  state: SessionCompletionState,
  toNewDay: boolean,
  isPast: boolean,
): SessionCompletionState {
  if (state === 'missed_unresolved' && !isPast) return 'not_started';
  if (state === 'skipped' && toNewDay) return 'not_started';
  return state === 'not_started' && isPast ? 'missed_unresolved' : state;
}

function withMoves(
  { sessionMoves: _, ...history }: TrainingHistory,
  sessionMoves: SessionMove[],
): TrainingHistory {
  return sessionMoves.length > 0 ? { ...history, sessionMoves } : history;
}

function todayAfter(
  today: TrainingToday,
  { sessions }: WorkoutProgram,
  sessionIndex: number,
  isForToday: boolean,
): TrainingToday {
  const session = sessions[sessionIndex];
  if (today.state === 'planned' && today.sessionIndex === sessionIndex && !isForToday) {
    return { state: 'rest', sessionIndex: null, sessionId: null, title: null };
  }
  if (today.state === 'rest' && isForToday && session) {
    return { state: 'planned', sessionIndex, sessionId: null, title: sessionTitle(session) };
  }
  return today;
}
