import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import {
  focusFigureValue,
  focusShownSpec,
  focusValueSpec,
  type ValueField,
} from '@/domain/workout/sets/setValues';
import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

/** A value of a set, as it is read and touched. */
export interface Figure {
  /** Null while the set has none. */
  value: number | null;
  format: (value: number) => string;
  unit: string;
  label: string;
  /** Stands in its place until there is a value. */
  unset: string;
  hint: string;
}

const LOAD = ['training:session.focus.loadUnset', 'training:session.focus.editLoad'] as const;
const REPS = ['training:session.focus.repsUnset', 'training:session.focus.editReps'] as const;
const SECONDS = ['training:session.focus.secondsUnset', 'training:session.focus.editSeconds'] as const;
const MINUTES = ['training:session.focus.minutesUnset', 'training:session.focus.editMinutes'] as const;

function wordsOf(field: ValueField, row: SessionRow | undefined): readonly [unset: TextKey, hint: TextKey] {
  if (field === 'load') return LOAD;
  if (!row?.hold) return REPS;
  return row.cardio ? MINUTES : SECONDS;
}

export function figureOf(field: ValueField, row: SessionRow | undefined): Figure {
  const { unit, label } = focusShownSpec(focusValueSpec(field, row));
  const [unset, hint] = wordsOf(field, row);
  const format = field === 'load' ? kg : String;
  return { value: focusFigureValue(field, row), format, unit, label, unset: t(unset), hint: t(hint) };
}

/** What is missing goes by its name alone; the hint says that it can be chosen. */
export const readAloud = ({ label, value, format, unit, unset }: Figure): string => {
  if (value === null) return unset;
  return unit === label ? `${label}, ${format(value)}` : `${label}, ${format(value)} ${unit}`;
};
