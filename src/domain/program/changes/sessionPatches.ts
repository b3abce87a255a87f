import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type {
  SessionCompletionState,
  TrainingHistory,
  TrainingToday,
  WorkoutProgram,
  WorkoutSession,
} from '@/contracts/training/records';
import {
  isWeekdayPast,
  type SessionMove,
  sessionWeekdays,
  weekMoves,
} from '@/domain/program/week/sessionWeekdays';
import { type LocalDate, weekdayOfLocalDate } from '@/session/days/dates';

// The trainee's training as the service will tell it once a change has reached it.

export function withSessionState(
  training: WorkoutSession,
  index: number,
  state: SessionCompletionState,
): WorkoutSession {
  const { program } = training;
  return program?.sessions[index] ? { ...training, program: stateChanged(program, index, state) } : training;
}

/** Taken up again, it waits for its day, or has been missed by now. */
export function withSessionUnskipped(training: WorkoutSession, index: number): WorkoutSession {
  const { program, preferredTrainingDays, trainingHistory, localDate } = training;
  const count = program?.sessions.length ?? 0;
  const days = sessionWeekdays(count, preferredTrainingDays, weekMoves(trainingHistory));
  const isPast = isWeekdayPast(days[index] ?? null, weekdayOfLocalDate(localDate));
  return withSessionState(training, index, isPast ? 'missed_unresolved' : 'not_started');
}

const stateChanged = (
  program: WorkoutProgram,
  index: number,
  state: SessionCompletionState,
): WorkoutProgram => ({
  ...program,
  sessions: program.sessions.map((session, place) =>
    place === index ? { ...session, completion: { ...session.completion, state } } : session,
  ),
});

/** Puts a session on another day of its week; without a day, back on its own. `localDate` is today. */
export function withSessionMoved(
  training: WorkoutSession,
  sessionIndex: number,
  weekday: TraineeWeekday | null,
  localDate: LocalDate,
): WorkoutSession {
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

  const state = stateAfterMove(session.completion.state, weekday !== null, isWeekdayPast(day, today));
  return {
    ...training,
    program: stateChanged(program, sessionIndex, state),
    trainingHistory: withMoves(history, moves),
    ...(todayTraining &&
      training.localDate === localDate && {
        todayTraining: todayAfterMove(todayTraining, program, sessionIndex, day === today),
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

function todayAfterMove(
  today: TrainingToday,
  { sessions }: WorkoutProgram,
  sessionIndex: number,
  comesToday: boolean,
): TrainingToday {
  const session = sessions[sessionIndex];
  if (today.state === 'planned' && today.sessionIndex === sessionIndex && !comesToday) {
    return { state: 'rest', sessionIndex: null, sessionId: null, title: null };
  }
  if (today.state === 'rest' && comesToday && session) {
    const title = session.shapeName ?? session.focus ?? session.title;
    return { state: 'planned', sessionIndex, sessionId: null, title };
  }
  return today;
}
