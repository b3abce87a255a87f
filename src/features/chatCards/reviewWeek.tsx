/*
 * Draws the reviewed week as two rows of day cells, one for food and one for training. Both go
 * through Week for the heading and DayCell for the columns, and the state of a day picks its mark
 * from a table. The marks say little to a screen reader, so each cell carries a full sentence from
 * reviewWords instead. Sessions without a weekday have no column and are told as lines of text
 * below the training row.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { QuestionMarkIcon } from 'phosphor-react-native/src/icons/QuestionMark';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { WeeklyReviewCard, WeeklyReviewWeekday } from '@/contracts/chat/cards';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { PROGRAM_WEEKDAY_LABELS } from '@/domain/words/weekdays';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { Text } from '@/ui/kit/text/text';
import { foodDayLabel, trainingDayLabel, unplacedSessionLine } from './reviewWords';

/**
 * Draws one cell for each entry in the order given and adds none, so the row is a full week only
 * if the card lists every day. The weekday is the key, and must not occur twice.
 */
export const FoodWeek = ({ food }: Pick<WeeklyReviewCard, 'food'>) => (
  <Week icon={ForkKnifeIcon} title={t('app:chatCards.review.food')}>
    {food.map((day) => (
      <DayCell key={day.weekday} weekday={day.weekday} label={foodDayLabel(day)}>
        {FOOD_MARKS[day.state]}
      </DayCell>
    ))}
  </Week>
);

/**
 * Goes through WEEKDAYS and not through the sessions, so that a day without training still gets
 * its cell and the columns stay in place.
 */
export const TrainingWeek = ({ sessions }: Pick<WeeklyReviewCard, 'sessions'>) => (
  <View className="gap-1.5">
    <Week icon={BarbellIcon} title={t('app:chatCards.review.training')}>
      {WEEKDAYS.map((weekday) => {
        // Undefined on a day without a session: the cell then shows the dot and is read as a rest
        // day. A session whose state has no mark, such as skipped, shows the same dot, but its
        // label still tells the title and the state.
        const session = sessions.find((one) => one.weekday === weekday);
        return (
          <DayCell key={weekday} weekday={weekday} label={trainingDayLabel(weekday, session)}>
            {(session && SESSION_MARKS[session.state]) ?? <Dot />}
          </DayCell>
        );
      })}
    </Week>
    {sessions
      .filter(({ weekday }) => weekday === null)
      .map((session, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: sessions may share a name.
        <Text key={index} className="text-muted-foreground text-xs">
          {unplacedSessionLine(session)}
        </Text>
      ))}
  </View>
);

/**
 * Lays its children side by side in one row. They are expected to be DayCells, whose flex-1 gives
 * each the same width.
 */
const Week = ({ icon, title, children }: { icon: Glyph; title: string; children: ReactNode }) => (
  <View className="gap-1.5">
    <View className="flex-row items-center gap-1.5">
      <Icon as={icon} preset="compact" className="text-muted-foreground" />
      <Text className="font-sans-semibold text-muted-foreground text-sm">{title}</Text>
    </View>
    <View className="flex-row">{children}</View>
  </View>
);

/**
 * The label is what a screen reader says for the whole cell; the children are only the mark.
 */
interface DayCellProps {
  weekday: WeeklyReviewWeekday;
  label: string;
  children: ReactNode;
}

/**
 * Being accessible makes the cell one element for a screen reader, so label must hold both the day
 * and its state.
 */
const DayCell = ({ weekday, label, children }: DayCellProps) => (
  <View accessible aria-label={label} className="flex-1 items-center gap-1">
    <Text {...DECORATIVE} className="text-muted-foreground text-xs">
      {PROGRAM_WEEKDAY_LABELS[weekday]}
    </Text>
    <View className="size-6 items-center justify-center">{children}</View>
  </View>
);

/**
 * The quiet mark, for a food day that is pending and for a training day with nothing to show.
 */
const Dot = () => <View className="size-1.5 rounded-full bg-foreground/25" />;

/**
 * The className styles the disc, ink only the icon on it, so the two must be chosen to contrast.
 */
const Mark = ({ icon, ink, className }: { icon?: Glyph; ink?: string; className: string }) => (
  <View className={cn('size-6 items-center justify-center rounded-full', className)}>
    {icon && <Icon as={icon} size={12} weight="bold" className={ink} />}
  </View>
);

/**
 * Completed and partial sessions share this mark; only the spoken label tells them apart.
 */
const DONE = <Mark icon={CheckIcon} ink="text-brand-foreground" className="bg-brand" />;

/**
 * A full Record, so a new food state in the contract won't compile until it has a mark here.
 */
const FOOD_MARKS: Record<WeeklyReviewCard['food'][number]['state'], ReactNode> = {
  logged: <Mark icon={CheckIcon} ink="text-background" className="bg-foreground/70" />,
  pending: <Dot />,
  unlogged: (
    <Mark
      icon={QuestionMarkIcon}
      ink="text-muted-foreground"
      className="border border-foreground/30 border-dashed"
    />
  ),
};

/**
 * Partial on purpose of the type: states left out, such as not_started, fall back to the dot in
 * TrainingWeek.
 */
const SESSION_MARKS: Partial<Record<WeeklyReviewCard['sessions'][number]['state'], ReactNode>> = {
  completed: DONE,
  partial: DONE,
  missed: <Mark icon={XIcon} ink="text-destructive" className="border border-destructive" />,
};
