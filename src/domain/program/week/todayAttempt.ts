/*
 * Brings today's finished workouts into one shape, from two sources: todayAttemptOf takes the one
 * that today's training names, and todayExtrasOf takes others from the history that have no place
 * in the programme. The second leaves out the id that the first uses, so no workout is told twice.
 */
import type {
  TrainingHistory,
  TrainingHistoryEntry,
  TrainingToday,
  WorkoutProgram,
} from '@/contracts/training/records';
import { sessionTitle } from '@/domain/program/planSession';
import { attemptTitle, isPerformedAttempt } from '@/domain/program/trainingAttempts';
import type { LocalDate } from '@/session/days/dates';

/** A workout that was finished today. */
export interface TodayAttempt {
  /** Its place in the programme; null outside it. */
  index: number | null;
  attemptSessionId: string;
  completion: 'completed' | 'completed_partial';
  title: string;
  durationMinutes: number | null;
}

/** The finished workout that counts as today's training. */
export function todayAttemptOf(
  program: WorkoutProgram | null,
  history: TrainingHistory | null,
  today: TrainingToday | null | undefined,
): TodayAttempt | null {
  // A day that is planned, resting or still in progress gives null, as does a finished one without
  // a session id.
  if (!today?.sessionId || (today.state !== 'completed' && today.state !== 'completed_partial')) return null;
  const planned = program?.sessions[today.sessionIndex ?? -1];
  // The history may not hold the workout. The title then comes from the planned session, or else
  // from today's own, and the duration stays null.
  const entry = history?.entries.find(({ id }) => id === today.sessionId);
  return {
    index: today.sessionIndex,
    attemptSessionId: today.sessionId,
    completion: today.state,
    title: entry ? attemptTitle(entry, program) : planned ? sessionTitle(planned) : (today.title ?? ''),
    durationMinutes: entry?.durationMinutes ?? null,
  };
}

/** What the trainee did today beside the programme. */
export function todayExtrasOf(
  history: TrainingHistory | null,
  today: TrainingToday | null | undefined,
  localDate: LocalDate,
): TodayAttempt[] {
  // With today's state unknown there is no telling which workout counts as today's, so no extras
  // are told.
  if (!today || today.state === 'unavailable') return [];
  const isExtra = (entry: TrainingHistoryEntry) =>
    entry.localDate === localDate &&
    entry.id !== today.sessionId &&
    entry.programSessionIndex === null &&
    isPerformedAttempt(entry);
  // These were performed, so a status other than completed is told as partial.
  return (history?.entries ?? []).filter(isExtra).map((entry) => ({
    index: null,
    attemptSessionId: entry.id,
    completion: entry.status === 'completed' ? 'completed' : 'completed_partial',
    title: attemptTitle(entry, null),
    durationMinutes: entry.durationMinutes ?? null,
  }));
}
