import { View } from 'react-native';
import { formatTraineeDate, localDateOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { DatePicker } from '../calendar/datePicker';
import type { MonthPickerProps } from '../calendar/monthFrame';
import { WeekPicker } from '../calendar/weekPicker';
import { GlassPillButton } from '../press/glassPillButton';
import { Sheet } from './sheet';
import { SheetScrollView } from './sheetScrollView';
import { useFreshOnOpen } from './useFreshOnOpen';

interface DatePickerSheetProps extends Pick<MonthPickerProps, 'minimumDate' | 'maximumDate' | 'markers'> {
  open: boolean;
  /** Where every opening starts. */
  value: Date;
  /** A week is told by its Sunday. The sheet stays open until `open` is false. */
  onApply: (date: Date) => void;
  onClose: () => void;
  /** Offers a second button. */
  onClear?: () => void;
  /** Hides that button while it says no to the date that is picked. */
  canClear?: (date: Date) => boolean;
  heading?: string;
  subheading?: string | ((date: Date) => string | undefined);
  applyLabel?: string;
  mode?: 'day' | 'week';
}

/** Chooses a day or a week; the caller hears of it when it is applied. */
export function DatePickerSheet({
  open,
  value,
  onApply,
  onClose,
  onClear,
  canClear,
  heading = t('common:actions.pickDate'),
  subheading,
  applyLabel,
  mode = 'day',
  ...bounds
}: DatePickerSheetProps) {
  const [picked, pick] = useFreshOnOpen(open, () => value);
  // With each, the picker shows the month of the value again.
  const [openedAt] = useFreshOnOpen(open, Date.now);

  const day = formatTraineeDate(localDateOf(picked));
  const Picker = mode === 'week' ? WeekPicker : DatePicker;
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={heading}
      subtitle={typeof subheading === 'function' ? subheading(picked) : subheading}
      initialSize="picker"
      footer={
        <View className="gap-4">
          <GlassPillButton
            variant="activity"
            label={applyLabel ?? t('ui:datePicker.applyTo', { day })}
            onPress={() => onApply(picked)}
          />
          {onClear && canClear?.(picked) !== false && (
            <GlassPillButton variant="activity" label={t('ui:datePicker.clear')} onPress={onClear} />
          )}
        </View>
      }
    >
      <SheetScrollView contentContainerClassName="gap-3.75">
        <Picker key={openedAt} {...bounds} value={picked} onChange={pick} />
      </SheetScrollView>
    </Sheet>
  );
}
