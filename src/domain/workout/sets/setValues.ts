import {
  WORKOUT_SESSION_MAX_SET_DURATION_SECONDS,
  WORKOUT_SESSION_MAX_SET_REPS,
} from '@/contracts/workoutSession/limits';
import { t } from '@/session/i18n/t';
import type { SessionRow } from './sessionRow';

/** How a value of a set is chosen, on the ruler and with the buttons beside it. */
export interface ValueSpec {
  /** The smallest change. */
  step: number;
  /** That of one press of a button. */
  nudge: number;
  /** Between two marks of the ruler. */
  tick: number;
  /** Between two long ones. */
  major: number;
  /** Points for a step on the ruler. */
  px: number;
  min: number;
  max: number;
  decimals: number;
  /** How much of the stored value makes one of what is shown; 1 when absent. */
  perUnit?: number;
  label: string;
  unit: string;
}

export type ValueField = 'load' | 'reps';

export const FOCUS_VALUE_FIELDS: Record<ValueField, ValueSpec> = {
  load: {
    step: 0.5,
    nudge: 2.5,
    tick: 2.5,
    major: 10,
    px: 8,
    min: 0,
    max: 999,
    decimals: 1,
    label: t('training:session.loadKg'),
    unit: t('common:units.kg'),
  },
  reps: {
    step: 1,
    nudge: 1,
    tick: 1,
    major: 5,
    px: 34,
    min: 1,
    max: WORKOUT_SESSION_MAX_SET_REPS,
    decimals: 0,
    label: t('training:session.reps'),
    unit: t('training:session.reps'),
  },
};

export const FOCUS_HOLD_SECONDS: ValueSpec = {
  step: 5,
  nudge: 5,
  tick: 5,
  major: 30,
  px: 10,
  min: 5,
  max: WORKOUT_SESSION_MAX_SET_DURATION_SECONDS,
  decimals: 0,
  label: t('training:session.seconds'),
  unit: t('training:session.seconds'),
};

/** Stored in seconds like every hold, chosen in minutes. */
export const FOCUS_CARDIO_SECONDS: ValueSpec = {
  step: 60,
  nudge: 60,
  tick: 60,
  major: 300,
  px: 24,
  min: 60,
  max: WORKOUT_SESSION_MAX_SET_DURATION_SECONDS,
  decimals: 0,
  perUnit: 60,
  label: t('training:session.minutesUnit'),
  unit: t('training:session.minutesUnit'),
};

type Timed = Pick<SessionRow, 'hold' | 'cardio'>;

export function focusValueSpec(field: ValueField, row?: Timed): ValueSpec {
  if (field === 'load' || !row?.hold) return FOCUS_VALUE_FIELDS[field];
  return row.cardio ? FOCUS_CARDIO_SECONDS : FOCUS_HOLD_SECONDS;
}

/** The spec in the unit that is shown. */
export function focusShownSpec(spec: ValueSpec): ValueSpec {
  const { perUnit = 1 } = spec;
  if (perUnit === 1) return spec;
  return {
    ...spec,
    step: spec.step / perUnit,
    nudge: spec.nudge / perUnit,
    tick: spec.tick / perUnit,
    major: spec.major / perUnit,
    min: spec.min / perUnit,
    max: spec.max / perUnit,
  };
}

export const toShownCount = (count: number, { perUnit = 1 }: ValueSpec): number =>
  Math.round(count / perUnit);

export const fromShownCount = (shown: number, { perUnit = 1 }: ValueSpec): number => shown * perUnit;

/** The figure of a value; null when there is none to show. No load is a choice only where the plan names one. */
export function focusFigureValue(
  field: ValueField,
  row?: Timed & Pick<SessionRow, 'reps' | 'loadKg' | 'targetLoadKg'>,
): number | null {
  if (field === 'load') return row?.loadKg || (row?.targetLoadKg ? row.loadKg : null);
  const count = row?.reps ?? null;
  return count === null ? null : toShownCount(count, focusValueSpec(field, row));
}
