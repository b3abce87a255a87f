/*
 * Turns a programme's rationale and prescriptions into short texts. `buildReasons` picks a lead
 * line and labels the targets and constraints; `buildEffort` looks for what the working sets
 * share. Both return null rather than an object with nothing in it, so callers can leave the
 * section out.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramRationale, ProgramTargetMetric } from '@/contracts/training/rationale';
import type { WorkoutProgram } from '@/contracts/training/records';
import { restOf } from '@/domain/program/planSession';
import {
  constraintChipLabels,
  sessionsOnDaysLine,
  targetMetricLabel,
  templateReasonLabel,
} from '@/domain/program/programLabels';
import { sessionWeekdays } from '@/domain/program/week/sessionWeekdays';
import { durationRangeLabel } from '@/domain/words/durations';
import { fmt } from '@/session/format';

/** Why a programme is as it is, in words. */
export interface ProgramReasons {
  /** Its week in one line, or else what its shape was chosen for. */
  lead: string | null;
  /** "60 דקות לאימון" */
  targets: { label: string; metric: ProgramTargetMetric }[];
  constraints: string[];
}

/** How its sets are done: what most of them have in common. */
export interface ProgramEffort {
  /**
   * Null when the working sets carry different notes or none.
   */
  effort: string | null;
  /**
   * One range from the shortest to the longest rest, so differing rests still give a text.
   */
  rest: string | null;
}

/** Reasons that tell of other sessions than the programme's belong to an earlier one. */
export function buildReasons(
  rationale: ProgramRationale | null | undefined,
  { sessions }: Pick<WorkoutProgram, 'sessions'>,
  preferredDays: readonly TraineeWeekday[],
): ProgramReasons | null {
  if (!rationale || rationale.sessions.length !== sessions.length) return null;
  // A metric without a label is dropped here, though `perWeek` below still reads the full list.
  const targets = rationale.targets.flatMap(({ metric, value }) => {
    const name = targetMetricLabel(metric, value);
    return name ? { label: `${fmt(value)} ${name}`, metric } : [];
  });
  const perWeek = rationale.targets.find(({ metric }) => metric === 'sessions_per_week')?.value;
  // No moves are passed, so the line is built without regard to sessions moved this week.
  const days = sessionWeekdays(sessions.length, preferredDays).filter((day) => day !== null);
  // The days are named only if the sessions, the weekly target and the placed days agree in
  // number. Two sessions with a target of 2 on Monday and Thursday pass; with Monday alone one day
  // is left, 1 is not 2, and the template's reason leads.
  const isOnDays = days.length > 0 && perWeek === sessions.length && days.length === perWeek;
  const { template } = rationale;
  const lead = isOnDays
    ? sessionsOnDaysLine(days.length, days)
    : template && templateReasonLabel(template.reason);
  const constraints = constraintChipLabels(rationale.constraints);
  return lead || targets.length > 0 || constraints.length > 0 ? { lead, targets, constraints } : null;
}

export function buildEffort({ sessions }: Pick<WorkoutProgram, 'sessions'>): ProgramEffort | null {
  const working = sessions
    .flatMap(({ exercises }) => exercises)
    .filter(({ prescribed }) => prescribed?.setKind === 'working');
  // Exercises without a note are passed over, so they don't spoil the agreement of the others.
  const notes = new Set(working.flatMap(({ effortNote }) => effortNote ?? []));
  const [note] = notes;
  const effort = notes.size === 1 && note ? note : null;
  const rest = restRange(working.flatMap((exercise) => restOf(exercise) ?? []));
  return effort || rest ? { effort, rest } : null;
}

/**
 * The check for emptiness comes first because `Math.min()` of nothing is Infinity. Rests of 90 and
 * 120 seconds give the range 90 to 120.
 */
const restRange = (seconds: readonly number[]): string | null =>
  seconds.length > 0 ? durationRangeLabel(Math.min(...seconds), Math.max(...seconds)) : null;
