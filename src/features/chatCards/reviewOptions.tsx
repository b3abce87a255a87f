/*
 * Draws the options of a weekly review as a radio group, with day chips inside the option that
 * moves a session. It keeps no state: the selected option and the day come in as props, each press
 * goes out through a callback, and nothing looks different until the caller passes new props. The
 * words come from optionCopy, which gets the day too, so that the title of a move follows the
 * chips.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { View } from 'react-native';
import type { WeeklyReviewOption, WeeklyReviewOptionId, WeeklyReviewWeekday } from '@/contracts/chat/cards';
import { weekdayLabel } from '@/domain/program/programLabels';
import { PROGRAM_WEEKDAY_LABELS, PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { optionCopy } from './reviewWords';

interface ReviewOptionsProps {
  options: readonly WeeklyReviewOption[];
  /**
   * Null while nothing is chosen; then no row is checked and no chip is marked.
   */
  selected: WeeklyReviewOptionId | null;
  /** To which a session would move. */
  day: WeeklyReviewWeekday | null;
  /**
   * Fires on each press of a row, also when that option is selected already.
   */
  onSelect: (option: WeeklyReviewOptionId) => void;
  /**
   * May fire while another option is selected, because the chips of a move are drawn whether or
   * not it is selected. A caller that wants a picked day to select the move as well has to do that
   * itself.
   */
  onPickDay: (day: WeeklyReviewWeekday) => void;
}

export const ReviewOptions = ({ options, selected, day, onSelect, onPickDay }: ReviewOptionsProps) => (
  <View role="radiogroup" aria-label={t('app:chatCards.review.optionsLabel')} className="gap-2">
    {options.map((option) => {
      // Decides the border, the check mark and the checked state of the row together, so what is
      // seen and what is spoken agree.
      const isSelected = option.id === selected;
      // The title names the day even while the move isn't selected, whereas the chips show a pick
      // only when it is. With a null day the title falls back on the option's own toWeekday.
      const { title, detail } = optionCopy(option, day);
      return (
        <View
          key={option.id}
          className={cn(
            'gap-2.5 rounded-xl border p-3',
            isSelected ? 'border-brand bg-brand/8' : 'border-border',
          )}
        >
          <PressRow
            testID={`review-option-${option.id}`}
            accessibilityLabel={[title, detail, option.fits && t('app:chatCards.review.fitsSeen')]
              .filter(Boolean)
              .join(', ')}
            accessibilityState={{ checked: isSelected }}
            onPress={() => onSelect(option.id)}
            className="flex-row items-start gap-2.5"
          >
            <View
              className={cn(
                'mt-0.5 size-5 items-center justify-center rounded-full border',
                isSelected ? 'border-brand bg-brand' : 'border-input-strong',
              )}
            >
              {isSelected && (
                <Icon as={CheckIcon} size={11} weight="bold" className="text-brand-foreground" />
              )}
            </View>
            <View className="min-w-0 flex-1 gap-0.5">
              <Text className="font-sans-semibold text-sm">{title}</Text>
              <Text className="text-muted-foreground text-xs">{detail}</Text>
              {option.fits && <Fits />}
            </View>
          </PressRow>
          {option.id === 'move_session' && (
            <DayChips days={option.freeWeekdays} picked={isSelected ? day : null} onPick={onPickDay} />
          )}
        </View>
      );
    })}
  </View>
);

/**
 * The row has an accessibility label of its own, which is read in place of its children. That is
 * why the same words are put into that label too; change both together.
 */
const Fits = () => (
  <View className="mt-1 flex-row items-center gap-1 self-start rounded-full bg-brand/12 px-2 py-0.5">
    <Icon as={SparkleIcon} size={11} weight="fill" className="text-brand" />
    <Text className="font-sans-semibold text-brand text-xs">{t('app:chatCards.review.fitsSeen')}</Text>
  </View>
);

/** More than these stand side by side only by their short names. */
const MOST_LONG_NAMES = 5;

/**
 * The chips know nothing of options: they get the days to offer and report the one that is
 * pressed.
 */
interface DayChipsProps {
  days: readonly WeeklyReviewWeekday[];
  /**
   * Null marks no chip, as when the move isn't the selected option.
   */
  picked: WeeklyReviewWeekday | null;
  onPick: (day: WeeklyReviewWeekday) => void;
}

/**
 * The chips share the width of one row evenly and never wrap, so each added day makes all of them
 * narrower. Names are held to one line for the same reason.
 */
function DayChips({ days, picked, onPick }: DayChipsProps) {
  // Five days still get their full names, six switch all the chips to the short ones. The spoken
  // label comes from weekdayLabel and doesn't change with the count.
  const names = days.length > MOST_LONG_NAMES ? PROGRAM_WEEKDAY_LABELS : PROGRAM_WEEKDAY_NAMES;
  return (
    <View className="flex-row gap-1.5">
      {days.map((day) => {
        const isPicked = day === picked;
        return (
          <Pressable
            key={day}
            testID={`review-day-${day}`}
            role="radio"
            aria-label={weekdayLabel(day)}
            aria-checked={isPicked}
            hitSlop={4}
            onPress={() => onPick(day)}
            className={cn(
              'min-h-9 min-w-0 flex-1 items-center justify-center rounded-full active:opacity-70',
              isPicked ? 'bg-brand' : 'bg-muted',
            )}
          >
            <Text
              numberOfLines={1}
              className={cn('font-sans-semibold text-xs', isPicked && 'text-brand-foreground')}
            >
              {names[day]}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}
