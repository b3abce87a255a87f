/*
 * Renders one chip for each day, all of equal width, and reports taps by the day's key. The
 * selection belongs to the parent, which decides what a tap means and may refuse it.
 */
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { Option } from '@/domain/intake/intakeOptions';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { CONTROL_DIRECTIONS, type Direction } from '@/ui/kit/controlDirection';

interface WeekdayGridProps {
  days: readonly Option<TraineeWeekday>[];
  selected: ReadonlySet<TraineeWeekday>;
  onToggle: (day: TraineeWeekday) => void;
  direction?: Direction;
  /**
   * Prefix for the chips: 'week' gives 'week-day-' followed by the day's key. Without it the chips
   * get no testID.
   */
  testID?: string;
}

/** The days of a week in one row. */
export const WeekdayGrid = ({ days, selected, onToggle, direction = 'rtl', testID }: WeekdayGridProps) => (
  <View {...CONTROL_DIRECTIONS[direction].view} className="flex-row gap-1.5">
    {days.map(({ key, label }) => (
      <View key={key} className="flex-1">
        <ChoiceChip
          fill
          pill={false}
          variant="outline"
          label={label}
          selected={selected.has(key)}
          onSelectedChange={() => onToggle(key)}
          direction={direction}
          testID={testID && `${testID}-day-${key}`}
        />
      </View>
    ))}
  </View>
);
