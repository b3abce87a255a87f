/*
 * Draws a week as a row of cells, or seven placeholders of the same build until the days are
 * there. Each cell takes its colours and icon from `dayLook` and its spoken label from `dayLabel`,
 * and adds what depends on the calendar: a border for today, paler colours for days ahead. A press
 * hands the whole day to `onDay`.
 */
import { useWindowDimensions, View } from 'react-native';
import { type LobbyWeekDay, trainedOnDay } from '@/domain/program/week/weekDays';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import { dayLabel, dayLook } from './dayLook';

/**
 * Shared by days and placeholders. The border is there in both, transparent where unused, so
 * nothing shifts when the days arrive or today changes.
 */
const CELL = 'flex-1 items-center gap-1 rounded-xl border-2 py-1';
const CIRCLE = 'items-center justify-center rounded-full';
/** Seven of the large circles need this much of a window. */
const ROOMY_WINDOW = 350;

/**
 * Follows the window as it is resized or turned. A width of exactly 350 still gets the large
 * circles.
 */
const useCircleSize = () => (useWindowDimensions().width < ROOMY_WINDOW ? 'size-7' : 'size-9');

interface DayCellsProps {
  /** Absent while they are on their way. */
  days?: readonly LobbyWeekDay[];
  /**
   * Without it the cells are for reading only: disabled and without the role of a button.
   */
  onDay?: (day: LobbyWeekDay) => void;
}

/** The seven days of a week, side by side. */
export function DayCells({ days, onDay }: DayCellsProps) {
  const size = useCircleSize();
  return (
    <View className="flex-row">
      {days
        ? days.map((day) => <DayCell key={day.index} day={day} onPress={onDay && (() => onDay(day))} />)
        : [0, 1, 2, 3, 4, 5, 6].map((index) => (
            <View key={index} className={cn(CELL, 'border-transparent')}>
              <Skeleton className={size} />
              <Text className="text-xs"> </Text>
            </View>
          ))}
    </View>
  );
}

/**
 * The look tells what became of the day, and the border and opacity tell where it lies: a skipped
 * Thursday seen on Tuesday is both marked as skipped and pale.
 */
function DayCell({ day, onPress }: { day: LobbyWeekDay; onPress?: () => void }) {
  const { circle, icon, mark } = dayLook(day);
  const { today, past, letter, index } = day;
  // Shown as a number from two upwards. For one the circle says enough.
  const trained = trainedOnDay(day);
  const size = useCircleSize();
  return (
    <Pressable
      testID={`lobby-day-${index}`}
      role={onPress ? 'button' : undefined}
      aria-label={dayLabel(day)}
      disabled={!onPress}
      className={cn(
        CELL,
        today ? 'border-foreground' : 'border-transparent',
        !today && !past && 'opacity-55',
        'active:scale-95',
      )}
      onPress={onPress}
    >
      <View className={cn(CIRCLE, size, circle)}>
        <Icon as={icon} size={18} weight="bold" className={mark} />
        {trained > 1 && (
          <View className="absolute -end-1 -top-1 size-4 items-center justify-center rounded-full bg-foreground">
            <Text maxFontSizeMultiplier={1} className="font-sans-bold text-background text-xs">
              {trained}
            </Text>
          </View>
        )}
      </View>
      <Text
        maxFontSizeMultiplier={1.2}
        className={cn('text-xs', today ? 'font-sans-bold' : 'text-muted-foreground')}
      >
        {letter}
      </Text>
    </Pressable>
  );
}
