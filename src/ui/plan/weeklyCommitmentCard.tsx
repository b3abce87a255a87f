/*
 * Keeps a session count and the chosen weekdays in step, while the parent owns both. The stepper
 * reports a new count and then the days fitted to it; a tap on a day reports the new days and
 * then, if their number is not the count, a new count. A line between the two controls tells how
 * many days are missing or, if none are, how many are chosen.
 */
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { reconcileDaysForCount, toggleDayCapped } from '@/session/days/chosenDays';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Stepper } from '@/ui/kit/stepper';
import { Text } from '@/ui/kit/text/text';
import { WeekdayGrid } from './weekdayGrid';

interface WeeklyCommitmentCardProps {
  /** Sessions a week. */
  count: number;
  /** Absent where the days tell their number. */
  onCountChange?: (count: number) => void;
  minSessions?: number;
  maxSessions?: number;
  incrementAccessibilityLabel: string;
  decrementAccessibilityLabel: string;
  /** In the order in which they were chosen. */
  selectedDays: readonly TraineeWeekday[];
  onSelectedDaysChange: (days: TraineeWeekday[]) => void;
  testID?: string;
}

/** How many sessions a week, and on which days: each follows the other. */
export function WeeklyCommitmentCard({
  count,
  onCountChange,
  minSessions = 1,
  maxSessions = 7,
  incrementAccessibilityLabel,
  decrementAccessibilityLabel,
  selectedDays,
  onSelectedDaysChange,
  testID,
}: WeeklyCommitmentCardProps) {
  const chosen = selectedDays.length;
  // With a count of 4 and 3 days chosen this is 1, and the warning shows. With a count of 2 and 3
  // days, -1 is raised to 0, and the line tells of the 3 chosen.
  const missing = Math.max(0, count - chosen);

  function changeCount(next: number) {
    onCountChange?.(next);
    onSelectedDaysChange(reconcileDaysForCount(selectedDays, next));
  }
  function toggleDay(day: TraineeWeekday) {
    const next = toggleDayCapped(selectedDays, day, maxSessions);
    // If the tap leaves the number of days as it was, it is dropped and neither callback runs.
    if (next.length === chosen) return;
    onSelectedDaysChange(next);
    // From a count of 4 with 3 days, adding a day gives 4 and only the days are reported; removing
    // one gives 2, and the count follows to 2.
    if (next.length !== count) onCountChange?.(next.length);
  }

  return (
    <Card testID={testID} className="gap-4 px-4 py-5">
      <Stepper
        value={count}
        onValueChange={changeCount}
        min={minSessions}
        max={maxSessions}
        incrementAccessibilityLabel={incrementAccessibilityLabel}
        decrementAccessibilityLabel={decrementAccessibilityLabel}
      />
      <CardSeparator />
      <View className="flex-row items-baseline justify-between gap-3">
        <Text className="shrink font-sans-medium text-sm">{t('onboarding:weeklyCommitment.daysHeader')}</Text>
        <Text
          aria-live="polite"
          className={cn(
            'shrink-0 font-sans-semibold text-sm',
            missing > 0 ? 'text-status-warning-foreground' : 'text-brand',
          )}
        >
          {missing > 0
            ? t('onboarding:weeklyCommitment.daysShort', { amount: missing, count: missing })
            : t('common:selectedCount', { amount: chosen, count: chosen })}
        </Text>
      </View>
      <WeekdayGrid selected={selectedDays} onToggle={toggleDay} testID={testID} />
    </Card>
  );
}
