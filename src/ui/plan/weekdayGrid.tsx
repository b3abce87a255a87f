/*
 * Lays out one chip for each entry of `WEEKDAYS`, in that order and with equal widths. It keeps no
 * state: a chip is selected when its day is in `selected`, and a tap only reports the day, so the
 * parent has to work out the new selection and pass it back.
 */
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { t } from '@/session/i18n/t';
import { ChoiceChip } from '@/ui/kit/choiceChip';

interface WeekdayGridProps {
  selected: readonly TraineeWeekday[];
  onToggle: (day: TraineeWeekday) => void;
  /**
   * A prefix: `x` gives each chip `x-day-` and its day. Without it the chips get no id.
   */
  testID?: string;
}

/** The days of a week in one row. */
export const WeekdayGrid = ({ selected, onToggle, testID }: WeekdayGridProps) => (
  <View className="flex-row gap-1.5">
    {WEEKDAYS.map((day) => (
      <View key={day} className="flex-1">
        <ChoiceChip
          fill
          pill={false}
          variant="outline"
          label={t(`common:weekdaysShort.${day}`)}
          accessibilityLabel={t(`common:weekdaysLong.${day}`)}
          selected={selected.includes(day)}
          onSelectedChange={() => onToggle(day)}
          testID={testID && `${testID}-day-${day}`}
        />
      </View>
    ))}
  </View>
);
