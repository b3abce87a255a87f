/*
 * Keeps a weekly session count and a list of chosen days in step. Both values belong to the
 * parent; the card works out a consistent pair and reports it through two callbacks. A move of the
 * stepper sends the new count and then the days adjusted to it, while a tap on a day sends the new
 * days and then, if needed, their number as the count. The step at the end wraps the card with
 * heading, day options, wording and a piece of advice.
 */
import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { reconcileDaysForCount, toggleDayCapped, WEEKDAY_OPTIONS } from '@/domain/intake/dayRules';
import type { Option } from '@/domain/intake/intakeOptions';
import { t } from '@/session/i18n/t';
import { FlowField } from '@/ui/flow/flowFields';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { CONTROL_DIRECTIONS, type Direction } from '@/ui/kit/controlDirection';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { Stepper } from '@/ui/kit/stepper';
import { Text } from '@/ui/kit/text';
import { WeekdayGrid } from './weekdayGrid';

interface WeeklyCommitmentCardProps {
  /** Sessions a week. */
  count: number;
  onCountChange: (count: number) => void;
  minSessions?: number;
  /**
   * Limits both the stepper and the number of days that can be chosen.
   */
  maxSessions?: number;
  incrementAccessibilityLabel: string;
  decrementAccessibilityLabel: string;
  /** Without days the card only asks for the count. */
  days?: readonly Option<TraineeWeekday>[];
  /** In the order in which they were chosen. */
  selectedDays?: readonly TraineeWeekday[];
  /**
   * Gets the whole new list, not the day that was tapped. Left out, the count still works, but day
   * changes reach nobody.
   */
  onSelectedDaysChange?: (days: TraineeWeekday[]) => void;
  daysHeader?: string;
  formatSelectedDays?: (count: number) => string;
  /** Says how many days are missing. */
  formatDaysShort?: (missing: number) => string;
  direction?: Direction;
  className?: string;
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
  days = [],
  selectedDays = [],
  onSelectedDaysChange,
  daysHeader,
  formatSelectedDays,
  formatDaysShort,
  direction = 'rtl',
  className,
  testID,
}: WeeklyCommitmentCardProps) {
  // A set for quick lookups in the grid. The list keeps the order of choice, which the set isn't
  // used for. The days must be distinct, as the header counts the set while the shortfall counts
  // the list.
  const selected = new Set(selectedDays);
  // A count of 4 with 3 days chosen leaves 1 missing. With more days than the count the difference
  // is negative and is held at 0, so the header never asks for fewer than none.
  const missing = Math.max(0, count - selectedDays.length);
  // Undefined when nothing is missing or no formatter is given. The header then falls back to the
  // number of chosen days and the brand colour instead of the warning colour.
  const shortfall = missing > 0 ? formatDaysShort?.(missing) : undefined;

  // The days are adjusted to next and not to count, because count still holds the value of this
  // render until the parent passes the new one down.
  function changeCount(next: number) {
    onCountChange(next);
    onSelectedDaysChange?.(reconcileDaysForCount(selectedDays, next));
  }
  // Choosing days also sets the count. With a count of 3 and 3 days chosen, removing one reports 2
  // days and then a count of 2. With 2 days chosen out of 3, adding the third reports the days
  // alone, as the count already fits.
  function toggleDay(day: TraineeWeekday) {
    const next = toggleDayCapped(selectedDays, day, maxSessions);
    // The same length means that the toggle changed nothing, as when the cap turns down another
    // day. Stopping here spares the parent an update without a change.
    if (next.length === selectedDays.length) return;
    onSelectedDaysChange?.(next);
    if (next.length !== count) onCountChange(next.length);
  }

  // The direction is applied to the card and handed on to the stepper and the grid, so that all
  // three run the same way. The part with the days is left out when there are no day options, and
  // its header row when there is no header text and no formatter.
  return (
    <Card
      {...CONTROL_DIRECTIONS[direction].view}
      testID={testID}
      className={cn('gap-4 px-4 py-5', className)}
    >
      <Stepper
        value={count}
        onValueChange={changeCount}
        min={minSessions}
        max={maxSessions}
        direction={direction}
        incrementAccessibilityLabel={incrementAccessibilityLabel}
        decrementAccessibilityLabel={decrementAccessibilityLabel}
      />
      {days.length > 0 && (
        <>
          <CardSeparator />
          {(daysHeader || formatSelectedDays || formatDaysShort) && (
            <View className="flex-row items-baseline justify-between gap-3">
              <Text className="shrink font-sans-medium text-sm">{daysHeader}</Text>
              <Text
                aria-live="polite"
                className={cn(
                  'shrink-0 font-sans-semibold text-sm',
                  shortfall ? 'text-status-warning-foreground' : 'text-brand',
                )}
              >
                {shortfall ?? formatSelectedDays?.(selected.size)}
              </Text>
            </View>
          )}
          <WeekdayGrid
            days={days}
            selected={selected}
            onToggle={toggleDay}
            direction={direction}
            testID={testID}
          />
        </>
      )}
    </Card>
  );
}

/**
 * Leaves out the wording and the labels, which the step supplies itself.
 */
type WeeklyCommitmentStepProps = Pick<
  WeeklyCommitmentCardProps,
  'count' | 'onCountChange' | 'minSessions' | 'maxSessions' | 'days' | 'selectedDays' | 'onSelectedDaysChange'
>;

/**
 * Days fall back to the standard weekdays, so the grid shows unless a caller passes an empty list.
 * They are taken out of the rest props and passed on by name, because the default would otherwise
 * never reach the card.
 */
export const WeeklyCommitmentStep = ({ days = WEEKDAY_OPTIONS, ...card }: WeeklyCommitmentStepProps) => (
  <View className="gap-7">
    <StepHeading
      title={t('onboarding:weeklyCommitment.title')}
      subtitle={t('onboarding:weeklyCommitment.subtitle')}
    />
    <FlowField field="days">
      <WeeklyCommitmentCard
        {...card}
        days={days}
        daysHeader={t('onboarding:weeklyCommitment.daysHeader')}
        decrementAccessibilityLabel={t('onboarding:weeklyCommitment.decrement')}
        incrementAccessibilityLabel={t('onboarding:weeklyCommitment.increment')}
        formatDaysShort={(missing) =>
          t('onboarding:weeklyCommitment.daysShort', { amount: missing, count: missing })
        }
        formatSelectedDays={(chosen) => t('common:selectedCount', { amount: chosen, count: chosen })}
      />
    </FlowField>
    <NoticeBanner
      tone="success"
      icon={CheckCircleIcon}
      title={t('onboarding:weeklyCommitment.adviceTitle')}
      message={t('onboarding:weeklyCommitment.adviceMessage')}
    />
  </View>
);
