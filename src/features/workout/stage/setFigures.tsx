/*
 * Draws a stepper for the repetitions of a set and, unless the row is cardio or takes no load, one
 * for its load. A step runs from Stepper through fromShownCount to SetFigures, which passes on an
 * object with just the changed field.
 */
import { View } from 'react-native';
import type { RowValues } from '@/domain/workout/sets/localState';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import {
  focusFigureValue,
  focusShownSpec,
  focusValueSpec,
  fromShownCount,
  type ValueField,
} from '@/domain/workout/sets/setValues';
import { kg } from '@/session/format';
import { Stepper } from '@/ui/kit/stepper';

interface SetFiguresProps {
  row: SessionRow;
  onChange: (values: Partial<RowValues>) => void;
}

/** The load and the repetitions of a set, large enough to be read from the floor. */
export const SetFigures = ({ row, onChange }: SetFiguresProps) => (
  <View className="gap-8">
    {row.takesLoad !== false && !row.cardio && (
      <Figure field="load" row={row} onChange={(loadKg) => onChange({ loadKg })} />
    )}
    <Figure field="reps" row={row} onChange={(reps) => onChange({ reps })} />
  </View>
);

interface FigureProps {
  field: ValueField;
  row: SessionRow;
  /**
   * Gets the value converted back from the shown one.
   */
  onChange: (value: number) => void;
}

function Figure({ field, row, onChange }: FigureProps) {
  const spec = focusValueSpec(field, row);
  // These limits and the step belong to the shown figure, so a new figure has to go back through
  // fromShownCount with the same spec.
  const { min, max, nudge, label, unit } = focusShownSpec(spec);
  // A figure that is missing stands at 0 on the stepper; showing it changes nothing in the row.
  return (
    <Stepper
      testID={`focus-${field}`}
      value={focusFigureValue(field, row) ?? 0}
      min={min}
      max={max}
      step={nudge}
      format={kg}
      label={field === 'load' ? unit : label}
      onValueChange={(shown) => onChange(fromShownCount(shown, spec))}
    />
  );
}
