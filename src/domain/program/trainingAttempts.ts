import type {
  SessionCompletion,
  TrainingHistory,
  TrainingHistoryEntry,
  WorkoutProgram,
} from '@/contracts/training/records';
import { PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { deviceToday, type LocalDate, weekdayOfLocalDate } from '@/session/days/dates';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { sessionTitle } from './planSession';

/** Whether anything was done: a workout closed without a set doesn't count. */
export const isPerformedAttempt = ({ status, workingSetCount }: TrainingHistoryEntry): boolean =>
  status !== 'in_progress' && workingSetCount !== 0;

/**
 * What a workout that was begun is called. Its session may have another exercise or picture by now, but another programme
 * renames nothing that was done; cardio keeps its own name in the place of a session, too.
 */
export function attemptTitle(
  { kind, sessionTitle: told, programSessionIndex }: TrainingHistoryEntry,
  program: Pick<WorkoutProgram, 'sessions'> | null | undefined,
): string {
  const session = program?.sessions[programSessionIndex ?? -1];
  const isOfSession = session && kind !== 'cardio' && (told === null || told === session.title);
  return isOfSession ? sessionTitle(session) : told?.trim() || t('today:model.training');
}

/** "12 סטים", or the parts of a cardio workout. */
export function attemptAmount({ kind, workingSetCount: count }: TrainingHistoryEntry): string | null {
  if (count === undefined) return null;
  const key = kind === 'cardio' ? 'training:session.cardioSegmentsCount' : 'training:session.setsCount';
  return t(key, { done: fmt(count), count });
}

/** Whether something was trained on a day, be it that the workout began before midnight. */
export const hasTrainedOn = (
  history: Pick<TrainingHistory, 'entries'> | null | undefined,
  day: LocalDate,
  timeZone: string,
): boolean =>
  (history?.entries ?? []).some(
    (entry) =>
      isPerformedAttempt(entry) &&
      (entry.localDate === day ||
        (entry.finalizedAt !== null && deviceToday(timeZone, new Date(entry.finalizedAt)) === day)),
  );

/** What has become of a session this week: a short try after a whole one, or before it, takes nothing from it. */
export function completionByAttempts(
  { entries, weekStartLocalDate }: Pick<TrainingHistory, 'entries' | 'weekStartLocalDate'>,
  index: number,
): SessionCompletion {
  const all = entries.filter((entry) => entry.programSessionIndex === index && isPerformedAttempt(entry));
  const ofWeek = all.filter(({ localDate }) => localDate >= weekStartLocalDate);
  const attempt = ofWeek.findLast(({ status }) => status === 'completed') ?? ofWeek.at(-1);
  return {
    state: attempt?.status ?? 'not_started',
    lastCompletedAt: all.at(-1)?.finalizedAt ?? null,
    timesThisWeek: ofWeek.length,
    attemptSessionId: attempt?.id ?? null,
  };
}

/** A workout outside the programme. */
export const isAdHocAttempt = ({ fromPlan, programSessionIndex }: TrainingHistoryEntry): boolean =>
  fromPlan === undefined ? programSessionIndex === null : !fromPlan;

export interface LastAttempt {
  weekday: string;
  workingSetCount: number;
  durationMinutes: number | null;
}

/** The last finished workout of a session of the programme. */
export function lastAttemptOf(
  history: Pick<TrainingHistory, 'entries'> | null | undefined,
  planSessionIndex: number,
): LastAttempt | null {
  const entry = history?.entries.findLast(
    ({ programSessionIndex, status, finalizedAt }) =>
      programSessionIndex === planSessionIndex && status !== 'in_progress' && finalizedAt !== null,
  );
  return entry
    ? {
        weekday: PROGRAM_WEEKDAY_NAMES[weekdayOfLocalDate(entry.localDate)],
        workingSetCount: entry.workingSetCount ?? 0,
        durationMinutes: entry.durationMinutes ?? null,
      }
    : null;
}
