/*
 * Lets the trainee step through sets, repetition range and rest of one exercise and save the
 * result. The sheet works on a draft that starts from the numbers on display, own ones first and
 * the coach's where there are none. Each step passes through `withNumber`, which keeps the range
 * in order. Saving passes the draft through `ownNumbers`, so that proposals the trainee left alone
 * are not stored as their own.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  PROGRAM_IMPORT_MAX_INTERVAL_SECONDS,
  PROGRAM_IMPORT_MAX_REPS,
  PROGRAM_IMPORT_MAX_SETS,
} from '@/contracts/training/limits';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import type { LineNumbers } from '@/domain/program/import/lines';
import { t } from '@/session/i18n/t';
import { FlowAction } from '@/ui/flow/flowAction';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Stepper } from '@/ui/kit/stepper';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';
import { type EditedNumber, numbersToEdit, ownNumbers, withNumber } from './lineNumbers';

/**
 * Sets the order of the steppers. Rest moves in steps of 15 seconds, the others by one. `as const`
 * keeps each field name literal, so `numbers[field]` is typed, and `satisfies` still checks that
 * it is an editable number.
 */
const FIELDS = [
  { field: 'sets', label: 'common:labels.sets', max: PROGRAM_IMPORT_MAX_SETS, step: 1 },
  {
    field: 'repMin',
    label: 'training:programImport.manual.repMin',
    max: PROGRAM_IMPORT_MAX_REPS,
    step: 1,
  },
  {
    field: 'repMax',
    label: 'training:programImport.manual.repMax',
    max: PROGRAM_IMPORT_MAX_REPS,
    step: 1,
  },
  {
    field: 'restSeconds',
    label: 'training:programImport.manual.restSeconds',
    max: PROGRAM_IMPORT_MAX_INTERVAL_SECONDS,
    step: 15,
  },
] as const satisfies { field: EditedNumber; label: string; max: number; step: number }[];

interface NumbersSheetProps {
  line: BuilderLine | null;
  onClose: () => void;
  /**
   * Gets the trainee's own numbers only, with null wherever the coach's value still applies.
   */
  onSave: (line: BuilderLine, numbers: LineNumbers) => void;
}

/** Sets, repetitions and rest of an exercise. */
export function NumbersSheet({ line, onClose, onSave }: NumbersSheetProps) {
  const shown = useLastShown(line);
  // The draft remembers which line it was made from. The comparison below is by identity, so
  // another line object starts a new draft, even for the same exercise. Setting state during
  // render is allowed here because the condition turns false once the draft holds the current
  // line.
  const [edited, setEdited] = useState<{ line: BuilderLine; numbers: LineNumbers } | null>(null);
  // Each opening begins with the exercise as it is.
  if (line && edited?.line !== line) setEdited({ line, numbers: numbersToEdit(line) });
  // Undefined until a first line has come in; the steppers and the save button both wait for it.
  const numbers = edited?.numbers;
  return (
    <Sheet
      open={line !== null}
      onClose={onClose}
      initialSize="fit"
      title={t('training:programImport.manual.editNumbers')}
      subtitle={shown?.name}
      footer={
        <FlowAction
          testID="program-builder-save-numbers"
          tone="brand"
          label={t('common:actions.save')}
          onPress={() => shown && numbers && onSave(shown, ownNumbers(shown, numbers))}
        />
      }
    >
      <SheetScrollView contentContainerClassName="gap-1">
        <Text className="text-muted-foreground text-sm">
          {t('training:programImport.manual.numbersNote')}
        </Text>
        {numbers &&
          FIELDS.map(({ field, label, max, step }) => (
            <View key={field} className="min-h-14 flex-row items-center justify-between gap-3">
              <Text className="min-w-0 flex-1 font-sans-medium">{t(label)}</Text>
              <Stepper
                testID={`program-builder-${field}`}
                size="compact"
                value={numbers[field] ?? 0}
                onValueChange={(value) =>
                  setEdited((last) => last && { ...last, numbers: withNumber(last.numbers, field, value) })
                }
                max={max}
                step={step}
                decrementAccessibilityLabel={`${t(label)} −${step}`}
                incrementAccessibilityLabel={`${t(label)} +${step}`}
                className="w-36"
              />
            </View>
          ))}
      </SheetScrollView>
    </Sheet>
  );
}
