/*
 * Draws a round checkbox for each weekday and reports a press as a change to the list of days. It
 * holds no state: the owner applies the change and passes the new `days` back. A day's number is
 * its index in `WEEKDAYS`, which has to match the numbers in `days`.
 */
import { View } from 'react-native';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { toggleDay } from '@/domain/reminders/reminderDraft';
import { longDayName, shortDayName } from '@/domain/reminders/repeatTexts';
import { cn } from '@/ui/kit/classList';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';

interface ReminderDayCirclesProps {
  days: readonly number[];
  /**
   * Receives a function of the latest days, not a finished list. Two quick presses, on 1 and 2
   * with only 0 chosen, then both count, even if the second comes before the first is drawn.
   */
  onToggle: (change: (days: readonly number[]) => number[]) => void;
}

/** The days of the week, each to be switched on and off. */
export const ReminderDayCircles = ({ days, onToggle }: ReminderDayCirclesProps) => (
  <View className="flex-row justify-between gap-1 px-4 py-3">
    {WEEKDAYS.map((name, day) => {
      const isOn = days.includes(day);
      return (
        <Pressable
          key={name}
          testID={`reminder-day-${day}`}
          role="checkbox"
          aria-checked={isOn}
          aria-label={longDayName(day)}
          hitSlop={4}
          className={cn(
            'aspect-square w-10 shrink items-center justify-center rounded-full active:opacity-70',
            isOn ? 'bg-brand' : 'bg-foreground/8',
          )}
          onPress={() => {
            selectionTick();
            onToggle((latest) => toggleDay(latest, day));
          }}
        >
          <Text
            maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
            className={cn(
              'font-sans-semibold text-sm',
              isOn ? 'text-brand-foreground' : 'text-muted-foreground',
            )}
          >
            {shortDayName(day)}
          </Text>
        </Pressable>
      );
    })}
  </View>
);
