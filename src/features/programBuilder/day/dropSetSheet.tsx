/*
 * Asks how many drops the last set of an exercise should have and hands the answer to `onConfirm`
 * with the line. The sheet is open as long as `line` is set, so the parent both opens and closes
 * it.
 */
import { useState } from 'react';
import { PROGRAM_IMPORT_DEFAULT_DROP_RUNGS } from '@/contracts/training/limits';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { t } from '@/session/i18n/t';
import { FlowAction } from '@/ui/flow/flowAction';
import { ChoiceRow } from '@/ui/kit/choiceRow';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';

/**
 * Has to match the `drops` values in `CHOICES`; a fourth choice needs a change in both.
 */
type Drops = 1 | 2 | 3;

/**
 * `as const` keeps the numbers as 1, 2 and 3. As plain numbers they could not be passed to
 * `setDrops`.
 */
const CHOICES = [
  { drops: 1, label: 'training:dropSet.counts.one', note: null },
  { drops: 2, label: 'training:dropSet.counts.two', note: 'training:dropSet.recommended' },
  { drops: 3, label: 'training:dropSet.counts.three', note: 'training:dropSet.threeNote' },
] as const;

interface DropSetSheetProps {
  line: BuilderLine | null;
  onClose: () => void;
  /**
   * Confirming does not close the sheet by itself; the parent does so by clearing `line`.
   */
  onConfirm: (line: BuilderLine, drops: Drops) => void;
}

/** How often the weight goes down in the last set. */
export function DropSetSheet({ line, onClose, onConfirm }: DropSetSheetProps) {
  // `line` is null as soon as the sheet is to close, so the subtitle and the button read `shown`.
  // Both allow for there being no line yet.
  const shown = useLastShown(line);
  // The state outlives a single opening, so it is reset once the sheet is dismissed. Otherwise
  // three drops chosen for one exercise would be preselected for the next.
  const [drops, setDrops] = useState<Drops>(PROGRAM_IMPORT_DEFAULT_DROP_RUNGS);
  return (
    <Sheet
      open={line !== null}
      onClose={onClose}
      onDismissed={() => setDrops(PROGRAM_IMPORT_DEFAULT_DROP_RUNGS)}
      initialSize="fit"
      title={t('training:dropSet.title')}
      subtitle={shown ? t('training:dropSet.subtitle', { name: shown.name }) : undefined}
      footer={
        <FlowAction
          testID="program-builder-add-drop-set"
          tone="brand"
          label={t('common:actions.add')}
          onPress={() => shown && onConfirm(shown, drops)}
        />
      }
    >
      <SheetScrollView contentContainerClassName="gap-2">
        {CHOICES.map((choice) => (
          <ChoiceRow
            key={choice.drops}
            testID={`program-builder-drops-${choice.drops}`}
            surface="sheet"
            density="compact"
            label={t(choice.label)}
            supportingCopy={choice.note ? t(choice.note) : undefined}
            selected={drops === choice.drops}
            onSelectedChange={() => setDrops(choice.drops)}
          />
        ))}
        <Text className="text-muted-foreground text-xs">{t('training:dropSet.estimate')}</Text>
        <Text className="text-muted-foreground text-xs">{t('training:dropSet.onlyChoice')}</Text>
      </SheetScrollView>
    </Sheet>
  );
}
