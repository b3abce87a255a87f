import type { Training, TrainingHistoryEntry } from '@/contracts/training/records';
import { isPerformedAttempt } from '@/domain/program/trainingAttempts';
import type { HealthWorkoutRow } from '@/domain/walks/healthStore';
import { deviceToday, shiftLocalDate } from '@/session/days/dates';
import { knownToday } from '../todayWorkouts';

// The health store tells again what the trainee did in this app, and one workout several times when several apps were
// watching. What is left here is what really came on top.

/** A workout that was never finished doesn't reach further than that. */
const LIVE_ATTEMPT_SPAN_MS = 3 * 3_600_000;

/** Cross training, functional and traditional strength, core. */
const STRENGTH_ACTIVITY_TYPES: readonly number[] = [11, 20, 50, 59];
/** What may be a workout that stands in the app, too; also intervals, and "other". */
const TRAINING_ACTIVITY_TYPES: readonly number[] = [...STRENGTH_ACTIVITY_TYPES, 63, 3000];

const mayBeTraining = ({ activityType }: HealthWorkoutRow): boolean =>
  activityType === undefined || TRAINING_ACTIVITY_TYPES.includes(activityType);

const isPartOf = (source: string | undefined, appId: string): boolean =>
  source?.startsWith(`${appId}.`) === true;

export const isUmoRecorded = (
  { umoWalkId, sourceBundleId }: HealthWorkoutRow,
  appId: string | null,
): boolean =>
  Boolean(umoWalkId) || (!!appId && (sourceBundleId === appId || isPartOf(sourceBundleId, appId)));

/** A workout that the app knows better than the store does. */
export const isUmoLedgerRecord = (row: HealthWorkoutRow, appId: string | null): boolean =>
  !row.umoWalkId && !!appId && isPartOf(row.sourceBundleId, appId) && mayBeTraining(row);

/** The workouts that the app doesn't know already. */
export const healthExtrasOf = (
  rows: readonly HealthWorkoutRow[],
  appId: string | null,
): HealthWorkoutRow[] =>
  appId
    ? rows
        .filter((row) => row.kind === 'session' && !isUmoLedgerRecord(row, appId))
        .map((row) => ({ ...row, recordedByUmo: isUmoRecorded(row, appId) }))
    : [];

interface Span {
  start: number;
  end: number;
}

const overlap = (one: Span, other: Span): boolean => one.start < other.end && other.start < one.end;
const union = (one: Span, other: Span | null): Span =>
  other ? { start: Math.min(one.start, other.start), end: Math.max(one.end, other.end) } : one;

function spanOf({ startedAt, endedAt, minutes }: HealthWorkoutRow): Span {
  const start = Date.parse(startedAt);
  return { start, end: endedAt ? Date.parse(endedAt) : start + minutes * 60_000 };
}

function attemptSpan(attempt: TrainingHistoryEntry, now: Date): Span | null {
  const { status, startedAt, durationMinutes, workingSetCount } = attempt;
  const start = Date.parse(startedAt ?? '');
  if (Number.isNaN(start)) return null;
  if (status === 'in_progress') {
    return workingSetCount === 0
      ? null
      : { start, end: Math.min(now.getTime(), start + LIVE_ATTEMPT_SPAN_MS) };
  }
  return durationMinutes == null ? null : { start, end: start + durationMinutes * 60_000 };
}

/** Whether it tells of one of these workouts once more. */
export function overlapsLedgerAttempt(
  row: HealthWorkoutRow,
  attempts: readonly TrainingHistoryEntry[],
  now: Date,
): boolean {
  const span = spanOf(row);
  return (
    mayBeTraining(row) &&
    attempts.some((attempt) => {
      const taken = attemptSpan(attempt, now);
      return taken !== null && overlap(span, taken);
    })
  );
}

/** Without what the trainee logged in the app, today or late last night. */
export function withoutLedgerTwins(
  rows: readonly HealthWorkoutRow[],
  training: Training | undefined,
  now: Date,
): readonly HealthWorkoutRow[] {
  if (!training || !knownToday(training)) return rows;
  const days = [training.localDate, shiftLocalDate(training.localDate, -1)];
  const attempts = (training.trainingHistory?.entries ?? []).filter(
    (entry) =>
      days.includes(entry.localDate) && (entry.status === 'in_progress' || isPerformedAttempt(entry)),
  );
  return rows.filter((row) => !overlapsLedgerAttempt(row, attempts, now));
}

export const onTrainingDay = (
  rows: readonly HealthWorkoutRow[],
  { localDate }: Training,
  timeZone: string | null | undefined,
): HealthWorkoutRow[] =>
  timeZone ? rows.filter(({ startedAt }) => deviceToday(timeZone, new Date(startedAt)) === localDate) : [];

/** What was trained today besides, each workout once. */
export const todayHealthExtras = (
  extras: readonly HealthWorkoutRow[],
  training: Training | undefined,
  timeZone: string | null | undefined,
  now: Date,
): HealthWorkoutRow[] =>
  training && knownToday(training)
    ? oneRowPerSession(withoutLedgerTwins(onTrainingDay(extras, training, timeZone), training, now))
    : [];

function isSameKind({ activityType: one }: HealthWorkoutRow, { activityType: other }: HealthWorkoutRow) {
  const isStrength = (type: number | undefined) =>
    type !== undefined && STRENGTH_ACTIVITY_TYPES.includes(type);
  return one === other || (isStrength(one) && isStrength(other));
}

interface Group {
  chosen: HealthWorkoutRow;
  span: Span;
  /** What this app recorded of it. Two workouts of our own stay two, even when another app's record bridges them. */
  ownSpan: Span | null;
}

/** Several records of one workout become one: our own where there is one, and of those the longest. */
export function oneRowPerSession(rows: readonly HealthWorkoutRow[]): HealthWorkoutRow[] {
  const inOrder = rows
    .map((row) => ({ row, span: spanOf(row) }))
    .sort(
      (one, other) =>
        one.span.start - other.span.start ||
        one.span.end - other.span.end ||
        (one.row.id < other.row.id ? -1 : 1),
    );
  const groups: Group[] = [];
  for (const { row, span } of inOrder) {
    const isOwn = row.recordedByUmo === true;
    const group = groups.find(
      (known) =>
        isSameKind(known.chosen, row) &&
        overlap(known.span, span) &&
        (!isOwn || !known.ownSpan || overlap(known.ownSpan, span)),
    );
    if (!group) {
      groups.push({ chosen: row, span, ownSpan: isOwn ? span : null });
      continue;
    }
    group.span = union(span, group.span);
    if (!isOwn) continue;
    group.ownSpan = union(span, group.ownSpan);
    if (!group.chosen.recordedByUmo || row.minutes > group.chosen.minutes) group.chosen = row;
  }
  return groups.map(({ chosen }) => chosen);
}
