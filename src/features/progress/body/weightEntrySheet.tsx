/*
 * Asks for a weight with a stepper and hands it to the caller. The number shown is the trainee's
 * own choice once there is one, and until then a starting value worked out from earlier data.
 * Saving passes on exactly the number shown and then closes the sheet; closing in any other way
 * saves nothing.
 */
import { View } from 'react-native';
import {
  formatTenth,
  type ProgressEntrySeeds,
  WEIGHT_LIMITS,
  weightStartFor,
} from '@/domain/progress/bodyEntries';
import { formatTraineeDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { Stepper } from '@/ui/kit/stepper';
import { NumericText } from '@/ui/kit/text/bidiText';

interface WeightEntrySheetProps {
  open: boolean;
  seeds: ProgressEntrySeeds;
  /**
   * Used only for the starting value, together with `seeds`. It never appears as the last weigh-in
   * below the stepper.
   */
  toldKg: number | null;
  onClose: () => void;
  /**
   * Gets the weight alone. No date goes with it, so the day of the entry is the receiver's to
   * decide.
   */
  onSave: (entry: { valueKg: number }) => void;
}

/** Takes a weigh-in, from the last one on. */
export function WeightEntrySheet({ open, seeds, toldKg, onClose, onSave }: WeightEntrySheetProps) {
  /** Until it is touched, the last weigh-in stands there. */
  const [chosen, setChosen] = useFreshOnOpen<number | null>(open, () => null);
  // Worked out on each render, so seeds that arrive while the sheet is open still move an
  // untouched stepper. With nothing chosen and a start of 80 it shows 80; once the stepper reports
  // 81, later seeds no longer change it.
  const valueKg = chosen ?? weightStartFor(seeds, toldKg);
  // Without an earlier weigh-in the line below the stepper is left out, while the stepper still
  // has a value.
  const last = seeds.weight;
  // Serves only to word the date of the last weigh-in relative to today.
  const { food: today } = useToday();
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:progress.weight.title')}
      subtitle={t('app:progress.weight.subtitle')}
      footer={
        <GlassPillButton
          testID="weight-save"
          variant="activity"
          tone="brand"
          label={t('app:progress.weight.confirm')}
          onPress={() => {
            // An untouched value is saved too, so confirming at once records the starting weight.
            // The sheet closes right after the call without waiting for a result, so a failed save
            // has to be reported elsewhere.
            onSave({ valueKg });
            onClose();
          }}
        />
      }
    >
      <SheetScrollView>
        <View className="gap-4 py-4">
          <Stepper
            testID="weight"
            value={valueKg}
            onValueChange={setChosen}
            {...WEIGHT_LIMITS}
            format={formatTenth}
            label={t('common:units.kg')}
            incrementAccessibilityLabel={t('app:progress.weight.increment')}
            decrementAccessibilityLabel={t('app:progress.weight.decrement')}
          />
          {last && (
            <NumericText className="text-center text-muted-foreground text-sm">
              {t('app:progress.weight.last', {
                value: formatTenth(last.value),
                date: formatTraineeDate(last.localDate, today),
              })}
            </NumericText>
          )}
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
