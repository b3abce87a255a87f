/*
 * Sorts a trainee's day into one kind by a chain of checks in which the first match wins. A
 * running workout comes before everything, even before the week is loaded.
 */
import type { SessionCompletionState } from '@/contracts/training/records';
import type { WeekSessionRow, WorkoutWeekView } from '@/domain/program/week/weekView';

/** What the trainee's day is, as far as training goes. */
export type SceneKind =
  'live' | 'loading' | 'week' | 'training' | 'rest' | 'doneToday' | 'missed' | 'weekComplete' | 'done';

const OPEN: readonly SessionCompletionState[] = ['not_started', 'in_progress', 'unknown'];
const FINISHED: readonly SessionCompletionState[] = ['completed', 'completed_partial'];

export type ProgramRow = WeekSessionRow & { index: number };

const missedSessions = ({ sessions }: WorkoutWeekView): ProgramRow[] =>
  sessions.filter((row): row is ProgramRow => row.index !== null && row.completion === 'missed_unresolved');

export function workoutSceneKind(view: WorkoutWeekView | null, live: boolean): SceneKind {
  if (live) return 'live';
  if (!view) return 'loading';
  const { isCurrentWeek, todayState, nextSession, doneToday, weekNotice } = view;
  if (!isCurrentWeek) return 'week';
  const completion = nextSession?.completion;
  // Stands before the rest check, so an open next session makes a training day even when
  // todayState is 'rest'.
  if (!doneToday && completion && OPEN.includes(completion)) return 'training';
  if (todayState === 'rest') return 'rest';
  if (todayState === 'unplanned') return 'week';
  if (doneToday) return 'doneToday';
  const isFinished = completion !== undefined && FINISHED.includes(completion);
  // Missed sessions wait behind a next session that was skipped or finished: with one missed and
  // the next one skipped, the result is 'weekComplete' or 'rest', not 'missed'.
  if (completion !== 'skipped' && !isFinished && missedSessions(view).length > 0) return 'missed';
  if (weekNotice?.standing === 'complete') return 'weekComplete';
  if (completion === 'skipped') return 'rest';
  if (!nextSession) return 'week';
  return isFinished ? 'done' : 'training';
}
