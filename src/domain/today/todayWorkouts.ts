import type { Training, TrainingHistoryEntry, TrainingToday } from '@/contracts/training/records';
import { attemptTitle, isPerformedAttempt } from '@/domain/program/trainingAttempts';
import { todayExtrasOf } from '@/domain/program/week/todayAttempt';
import { t } from '@/session/i18n/t';

type RowState = 'planned' | TrainingHistoryEntry['status'];

/** A workout of today, done, running or still to come. */
export interface TodayWorkoutRow {
  /** That of the workout; one that wasn't begun has one of its own. */
  id: string;
  title: string;
  detail: string;
  state: RowState;
  /** Its place in the programme; null outside it. */
  sessionIndex: number | null;
  /** Beside the programme. */
  extra?: true;
  /** Out of the phone's health store; `openId` is null where the app has no page for it. */
  health?: { openId: string | null; recordedByUmo: boolean };
}

const DETAILS = {
  planned: 'today:workouts.planned',
  in_progress: 'today:workouts.inProgress',
  completed: 'today:workouts.completed',
  completed_partial: 'today:workouts.completedPartial',
} as const;

/** The day's training, where anything is known of it. */
export function knownToday(training: Training | null | undefined): TrainingToday | null {
  const today = training?.todayTraining;
  return training?.availability === 'unavailable' || !today || today.state === 'unavailable' ? null : today;
}

/** What was trained today, what runs, and what is planned. */
export function buildTodayWorkouts(training: Training): TodayWorkoutRow[] {
  const today = knownToday(training);
  if (!today) return [];
  const { program, trainingHistory, localDate } = training;
  const extras = new Set(
    todayExtrasOf(trainingHistory, today, localDate).map(({ attemptSessionId }) => attemptSessionId),
  );
  const attempts = (trainingHistory?.entries ?? [])
    .filter((entry) => entry.localDate === localDate)
    .filter((entry) => entry.status === 'in_progress' || isPerformedAttempt(entry))
    .map((entry): TodayWorkoutRow => {
      const { id, status, programSessionIndex: sessionIndex } = entry;
      const row = { id, title: attemptTitle(entry, program), state: status, sessionIndex };
      if (!extras.has(id)) return { ...row, detail: t(DETAILS[status]) };
      const detail = t(
        status === 'completed_partial' ? 'today:workouts.extraPartial' : 'today:workouts.extra',
      );
      return { ...row, detail, extra: true };
    });

  const { state, sessionIndex, sessionId, title } = today;
  if (state === 'rest' || state === 'unplanned' || state === 'unavailable') return attempts;
  const id = sessionId ?? `planned-${sessionIndex}`;
  if (attempts.some((attempt) => attempt.id === id)) return attempts;
  const row = {
    id,
    title: title ?? t('today:model.training'),
    detail: t(DETAILS[state]),
    state,
    sessionIndex,
  };
  return [...attempts, row];
}

/** The workout that runs, or else the one that waits. */
export const owedWorkout = (rows: readonly TodayWorkoutRow[]): TodayWorkoutRow | undefined =>
  rows.find(({ state }) => state === 'in_progress') ?? rows.find(({ state }) => state === 'planned');

interface TodayWorkoutsSummary {
  title: string;
  detail: string | null;
  /** The workouts that it sums up. */
  ids: string[];
}

/** The day's training in a line; null before any was begun. */
export function summariseTodayWorkouts(
  rows: readonly TodayWorkoutRow[] | undefined,
): TodayWorkoutsSummary | null {
  const begun = (rows ?? []).filter(({ state }) => state !== 'planned');
  if (begun.length === 0) return null;
  const ids = begun.map(({ id }) => id);
  const has = (state: RowState) => begun.some((row) => row.state === state);
  if (has('in_progress')) return { title: t('today:workouts.summaryLive'), detail: null, ids };
  return {
    title: t('today:workouts.summary', { count: begun.length }),
    detail: has('completed_partial') ? t('today:workouts.summaryPartial') : null,
    ids,
  };
}
