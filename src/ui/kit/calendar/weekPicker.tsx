/*
 * Makes each week of the month frame one button. Any day may be the value: its week is found by
 * its Sunday, and a press reports the Sunday of the row.
 */
import { View } from 'react-native';
import { formatTraineeDate, localDateOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { choiceState } from '../choiceState';
import { cn } from '../classList';
import { Pressable } from '../press/pressable';
import { type DayMarkers, sundayOf, withinBounds } from './calendarGrid';
import { DayFace, MonthFrame, type MonthPickerProps } from './monthFrame';

const dayText = (date: Date) => formatTraineeDate(localDateOf(date));

/** Picks one week, Sunday to Saturday, and tells its Sunday. */
export function WeekPicker(props: MonthPickerProps) {
  // A week can be pressed as soon as one of its days is within the bounds, so the Sunday reported
  // may lie before the minimum. With a minimum of Wednesday 7 January 2026, the week from the 4th
  // is open and reports the 4th.
  const { value, onChange, markers } = props;
  return (
    <MonthFrame
      {...props}
      renderWeek={({ sunday, saturday, days }, shownMonth) => (
        <WeekRow
          key={localDateOf(sunday)}
          days={days}
          shownMonth={shownMonth}
          selected={localDateOf(sunday) === localDateOf(sundayOf(value))}
          disabled={!withinBounds(props, sunday, saturday)}
          markers={markers}
          accessibilityLabel={t('ui:datePicker.weekRangeA11y', {
            start: dayText(sunday),
            end: dayText(saturday),
          })}
          onSelect={() => onChange(sunday)}
        />
      )}
    />
  );
}

interface WeekRowProps {
  days: Date[];
  /**
   * Counts from 0, as the dates' own months do.
   */
  shownMonth: number;
  selected: boolean;
  disabled: boolean;
  markers?: DayMarkers;
  accessibilityLabel: string;
  onSelect: () => void;
}

const WeekRow = ({
  days,
  shownMonth,
  selected,
  disabled,
  markers,
  accessibilityLabel,
  onSelect,
}: WeekRowProps) => (
  <Pressable
    role="button"
    aria-label={accessibilityLabel}
    {...choiceState(selected)}
    disabled={disabled}
    onPress={onSelect}
    className={cn(
      'flex-row rounded-full',
      selected && 'bg-brand shadow-choice-selected',
      disabled ? 'opacity-35' : 'active:opacity-60',
    )}
  >
    {days.map((day) => {
      // A week across two months stands in both: that of 29 March 2026 ends March and begins
      // April. Each page marks its own days only, while the selection colours the whole row on
      // either.
      const outside = day.getMonth() !== shownMonth;
      return (
        <View key={day.getDate()} className="flex-1 items-center">
          <DayFace
            date={day}
            marker={outside ? undefined : markers?.[localDateOf(day)]}
            className={cn(
              outside && 'text-muted-foreground',
              selected && 'font-sans-bold text-brand-foreground',
            )}
          />
        </View>
      );
    })}
  </Pressable>
);
