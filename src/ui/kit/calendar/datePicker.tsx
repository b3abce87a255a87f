/*
 * Fills the month frame with rows of day buttons. The frame owns the month on show, while the
 * selection stays with the caller: it comes in as the value, and a press goes straight out through
 * the change handler.
 */
import { View } from 'react-native';
import { formatTraineeDayDate, localDateOf } from '@/session/days/dates';
import { choiceState } from '../choiceState';
import { cn } from '../classList';
import { Pressable } from '../press/pressable';
import { type MarkerKind, withinBounds } from './calendarGrid';
import { DayFace, MonthFrame, type MonthPickerProps } from './monthFrame';

/** Picks one day from a month. */
export function DatePicker(props: MonthPickerProps) {
  // The bounds stay inside the props, which go whole to the frame for its arrows and to the bounds
  // check for each day. Days are compared as local date texts, so the hour of the value doesn't
  // matter.
  const { value, onChange, markers } = props;
  return (
    <MonthFrame
      {...props}
      renderWeek={({ sunday, days }, shownMonth) => (
        <View key={localDateOf(sunday)} className="flex-row">
          {days.map((day) => (
            <View key={day.getDate()} className="flex-1 items-center">
              <DayCell
                date={day}
                selected={localDateOf(day) === localDateOf(value)}
                inactive={day.getMonth() !== shownMonth || !withinBounds(props, day)}
                marker={markers?.[localDateOf(day)]}
                onPress={() => onChange(day)}
              />
            </View>
          ))}
        </View>
      )}
    />
  );
}

interface DayCellProps {
  date: Date;
  /**
   * May hold together with inactive, as when the value's day shows up again at the edge of a
   * neighbouring month.
   */
  selected: boolean;
  /** Of another month, or out of bounds. */
  inactive: boolean;
  marker?: MarkerKind;
  onPress: () => void;
}

/**
 * An inactive day loses its marker as well as its press, so a neighbouring month's workouts don't
 * seem to belong to this one. A selected day that is active gets its bar colour from here,
 * whatever its marker.
 */
const DayCell = ({ date, selected, inactive, marker, onPress }: DayCellProps) => (
  <Pressable
    role="button"
    {...choiceState(selected)}
    aria-label={formatTraineeDayDate(localDateOf(date))}
    disabled={inactive}
    onPress={onPress}
    className={cn('rounded-icon active:opacity-60', selected && 'bg-brand shadow-choice-selected')}
  >
    <DayFace
      date={date}
      marker={inactive ? undefined : marker}
      barClassName={selected && !inactive && 'bg-brand-foreground'}
      className={cn(selected && 'font-sans-bold text-brand-foreground', inactive && 'text-input-strong')}
    />
  </Pressable>
);
