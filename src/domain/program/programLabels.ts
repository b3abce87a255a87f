/*
 * Turns the codes of a programme's rationale and its weekdays into words for the screen. Reasons
 * and metrics are looked up in tables, and a code without an entry gives null, which single labels
 * pass on to their caller and the chips leave out. Protected regions take another way: they are
 * read from the evidence and joined into one sentence. The label of one constraint and the chips
 * of many both go through reasonLabel, so a reason is worded alike in both places.
 */
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type {
  ProgramRejectionReason,
  ProgramSlotConstraint,
  ProgramTargetMetric,
  ProgramTemplateReason,
} from '@/contracts/training/rationale';
import { copyTable } from '@/domain/words/copyTable';
import { joinHebrew } from '@/domain/words/joinHebrew';
import { PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';

/**
 * The entry for protected_region is the general wording, used only where no constraint names a
 * region.
 */
const REASONS = copyTable({
  protected_region: 'training:program.rejection.protected_region',
  contraindicated_pattern: 'training:program.rejection.contraindicated_pattern',
  soften_compounds: 'training:program.rejection.soften_compounds',
  equipment_missing: 'training:program.rejection.equipment_missing',
  experience_too_advanced: 'training:program.rejection.experience_too_advanced',
  duplicate_pattern: 'training:program.rejection.duplicate_pattern',
  volume_budget_exceeded: 'training:program.rejection.volume_budget_exceeded',
  catalogue_metadata_missing: 'training:program.rejection.catalogue_metadata_missing',
});

const TEMPLATE_REASONS = copyTable({
  availability_match: 'training:program.template.availability_match',
  availability_mismatch: 'training:program.template.availability_mismatch',
  experience_match: 'training:program.template.experience_match',
  experience_mismatch: 'training:program.template.experience_mismatch',
  goal_match: 'training:program.template.goal_match',
  goal_mismatch: 'training:program.template.goal_mismatch',
  equipment_insufficient: 'training:program.template.equipment_insufficient',
  duration_fit: 'training:program.template.duration_fit',
  duration_exceeded: 'training:program.template.duration_exceeded',
  sole_candidate: 'training:program.template.sole_candidate',
  preference_match: 'training:program.template.preference_match',
});

/**
 * Serves only to tell whether a metric is known. The words themselves are asked for again with the
 * count, since they differ between one and many, so a new metric needs an entry here as well as
 * its translation.
 */
const METRICS = copyTable({
  sessions_per_week: 'training:program.target.sessions_per_week',
  session_minutes: 'training:program.target.session_minutes',
  weekly_sets: 'training:program.target.weekly_sets',
  warmup_minutes: 'training:program.target.warmup_minutes',
});

/** A newer service may name what this app has no word for. */
const labelIn = (table: Readonly<Record<string, string>>, value: string): string | null =>
  table[value] ?? null;

export const templateReasonLabel = (reason: ProgramTemplateReason): string | null =>
  labelIn(TEMPLATE_REASONS, reason);

/** As it stands behind its value. */
export const targetMetricLabel = (metric: ProgramTargetMetric, value: number): string | null =>
  labelIn(METRICS, metric) && t(`training:program.target.${metric}`, { count: value });

/**
 * Only evidence of the kind body_region names a region; any other kind, or no evidence, gives
 * null.
 */
const regionOf = ({ evidence }: ProgramSlotConstraint): string | null =>
  evidence?.kind === 'body_region' ? t(`training:program.theRegion.${evidence.token}`) : null;

/**
 * Regions matter to protected_region alone. With knee and back it gives one sentence that names
 * both; with an empty list it falls back to the table, as every other reason does.
 */
function reasonLabel(reason: ProgramRejectionReason, regions: readonly string[]): string | null {
  return reason === 'protected_region' && regions.length > 0
    ? t('training:program.constraintProtectedRegion', { region: joinHebrew(regions) })
    : labelIn(REASONS, reason);
}

/**
 * The case of a single constraint: its region, if it names one, goes in as a list of one.
 */
export function slotConstraintLabel(constraint: ProgramSlotConstraint): string | null {
  const region = regionOf(constraint);
  return reasonLabel(constraint.reason, region ? [region] : []);
}

/** One label a reason, with all that it protects. */
export function constraintChipLabels(constraints: readonly ProgramSlotConstraint[]): string[] {
  // A Set keeps the order of first appearance, so the chips follow the order in which the reasons
  // first occur among the constraints.
  const reasons = new Set(constraints.map(({ reason }) => reason));
  return [...reasons].flatMap((reason) => {
    // Gathers the regions from all constraints of this reason, wherever they stand in the list.
    // One without a region becomes an empty array, which flatMap drops, so it can't leave a gap in
    // the joined names.
    const regions = constraints.flatMap((one) => (one.reason === reason ? (regionOf(one) ?? []) : []));
    // An empty array instead of null makes flatMap leave out a reason that has no words, rather
    // than show an empty chip.
    return reasonLabel(reason, regions) ?? [];
  });
}

export const weekdayLabel = (weekday: TraineeWeekday): string =>
  t('training:program.weekdayLabel', { day: PROGRAM_WEEKDAY_NAMES[weekday] });

/** A day that has no weekday yet goes by its own name. */
export const generatedDayTitle = (weekday: TraineeWeekday | null, day: string): string =>
  weekday ? weekdayLabel(weekday) : t('training:program.weekdayLabel', { day });

/**
 * Wraps the finished weekday label, not the bare name, so a change to that label is heard here
 * too.
 */
export const sessionDayA11y = (weekday: TraineeWeekday): string =>
  t('training:program.sessionDayA11y', { day: weekdayLabel(weekday) });

export const sessionNumberA11y = (label: string): string =>
  t('training:session.sessionNumberA11y', { label });

/** "3 אימונים בשבוע: ראשון, שלישי וחמישי" */
export const sessionsOnDaysLine = (count: number, weekdays: readonly TraineeWeekday[]): string =>
  weekdays.length === 0
    ? t('training:programPresets.sessions', { amount: fmt(count), count })
    : t('training:program.sessionsOnDays', {
        sessions: fmt(count),
        count,
        days: joinHebrew(weekdays.map((weekday) => PROGRAM_WEEKDAY_NAMES[weekday])),
      });
