/*
 * Draws the sheet in which one gym fact is edited. It keeps no state of its own: the choices come
 * in through `editor`, and taps go out through callbacks that `GymScreen` wires to `useGymEditor`.
 * The body is a list of options, and for dumbbells two steppers stand above it. The button in the
 * footer saves.
 */
import { View } from 'react-native';
import {
  ABSENT_OPTION_ID,
  RANGE_MAX_KG,
  RANGE_MIN_KG,
  UNKNOWN_OPTION_ID,
} from '@/domain/exercises/gym/gymFacts';
import type { DumbbellRange } from '@/domain/exercises/gym/gymPatch';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { FlatChoiceRow } from '@/ui/kit/choiceRow';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SHEET_INSET } from '@/ui/kit/sheets/sheetMetrics';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Stepper } from '@/ui/kit/stepper';
import { Text } from '@/ui/kit/text/text';
import { GYM_ARTWORK } from './gymFactCard';
import type { GymEditor } from './useGymEditor';

interface GymFactSheetProps {
  open: boolean;
  /**
   * Null until a fact is first opened. The title is then empty, and neither picture nor choices
   * are drawn.
   */
  editor: GymEditor | null;
  /**
   * While this is true the sheet can't be dismissed or closed, so the answer to the save finds it
   * still open.
   */
  saving: boolean;
  /**
   * False while the patch is empty, for instance when a range of dumbbells is told but no step is
   * chosen.
   */
  canSave: boolean;
  onClose: () => void;
  onToggleOption: (id: string) => void;
  onRangeChange: (range: DumbbellRange) => void;
  onSave: () => void;
}

/** Asks what there is of one kind of equipment. */
export const GymFactSheet = ({
  open,
  editor,
  saving,
  canSave,
  onClose,
  onSave,
  ...edit
}: GymFactSheetProps) => (
  <Sheet
    open={open}
    onClose={onClose}
    title={editor?.fact.label ?? ''}
    subtitle={editor?.fact.supportingCopy}
    initialSize="large"
    dismissible={!saving}
    closeDisabled={saving}
    media={
      editor && (
        <View
          className="-mt-8 aspect-2/1 overflow-hidden bg-muted"
          style={{ marginHorizontal: -SHEET_INSET }}
        >
          <BlurImage source={GYM_ARTWORK[editor.fact.key]} className="size-full" />
        </View>
      )
    }
    footer={
      <GlassPillButton
        label={t('common:actions.save')}
        variant="activity"
        tone="brand"
        busy={saving}
        disabled={!canSave}
        onPress={onSave}
      />
    }
  >
    {editor && <Choices editor={editor} {...edit} />}
  </Sheet>
);

/**
 * These two callbacks are just what is left in `edit` after the sheet takes its own props. A new
 * prop on the sheet that isn't taken out by name there ends up in `Choices`.
 */
type ChoicesProps = Pick<GymFactSheetProps, 'onToggleOption' | 'onRangeChange'> & { editor: GymEditor };

function Choices({ editor, onToggleOption, onRangeChange }: ChoicesProps) {
  const { fact, selectedIds } = editor;
  const suffix = useAddressSuffix();
  // The two general answers come after the fact's own options and have reserved ids, which the
  // patch functions are given like the others. The rest of an entry besides its id is spread onto
  // the row.
  const choices = [
    ...fact.options,
    { id: ABSENT_OPTION_ID, label: fact.absentLabel },
    {
      id: UNKNOWN_OPTION_ID,
      label: t('gym:copy.unknownOption'),
      supportingCopy: t(`gym:copy.unknownOptionSupporting${suffix}`),
    },
  ];
  return (
    <SheetScrollView contentContainerClassName="gap-2">
      {fact.key === 'dumbbells' && <Range editor={editor} onRangeChange={onRangeChange} />}
      {choices.map(({ id, ...texts }) => (
        <FlatChoiceRow
          key={id}
          {...texts}
          surface="sheet"
          selected={selectedIds.includes(id)}
          onSelectedChange={() => onToggleOption(id)}
        />
      ))}
    </SheetScrollView>
  );
}

/**
 * `as const` keeps the bounds as exact keys, so that they can index the range and replace one side
 * of it.
 */
const RANGE_STEPPERS = [
  { bound: 'minKg', label: t('gym:copy.rangeMin') },
  { bound: 'maxKg', label: t('gym:copy.rangeMax') },
] as const;

/**
 * Each stepper sends the whole range with one side replaced, and `setRange` then mends the order.
 * With 10 to 20, a lightest of 22 gives 22 to 22, and a heaviest of 8 gives 10 to 10. Touching
 * either also ends the note on the assumed range.
 */
const Range = ({ editor, onRangeChange }: Pick<ChoicesProps, 'editor' | 'onRangeChange'>) => (
  <View className="gap-3 pb-4">
    {editor.rangeAssumed && <Text variant="muted">{t('gym:copy.rangeAssumedNote')}</Text>}
    {editor.selectedIds.length === 0 && <Text variant="muted">{t('gym:copy.rangeStepNeeded')}</Text>}
    {RANGE_STEPPERS.map(({ bound, label }) => (
      <Stepper
        key={bound}
        size="compact"
        label={label}
        value={editor.range[bound]}
        onValueChange={(value) => onRangeChange({ ...editor.range, [bound]: value })}
        min={RANGE_MIN_KG}
        max={RANGE_MAX_KG}
        incrementAccessibilityLabel={t('gym:copy.stepperIncrease', { label })}
        decrementAccessibilityLabel={t('gym:copy.stepperDecrease', { label })}
      />
    ))}
  </View>
);
