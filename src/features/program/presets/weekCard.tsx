/*
 * Draws the weekday grid with its count, and below it a row of short facts that opens the answers.
 * It keeps no state: the days come in as a prop, a tap sends a whole new list to onWeekdaysChange,
 * and the grid changes once the parent passes that list back.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { toggleDayCapped } from '@/session/days/chosenDays';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { WeekdayGrid } from '@/ui/plan/weekdayGrid';

/** What the ready programmes have weeks for. */
const FEWEST_DAYS = 2;
const MOST_DAYS = 6;

interface ProgramWeekCardProps {
  weekdays: readonly TraineeWeekday[];
  /**
   * Gets the full list after the tap, not only the day that was tapped.
   */
  onWeekdaysChange: (days: TraineeWeekday[]) => void;
  /** The answers that the programme is built from, in short. */
  facts: readonly string[] | null;
  onOpenAnswers: () => void;
}

/** The days on which the trainee would train, and the door to what else a programme goes by. */
export function ProgramWeekCard({ weekdays, onWeekdaysChange, facts, onOpenAnswers }: ProgramWeekCardProps) {
  const count = weekdays.length;
  const toggle = (day: TraineeWeekday) => {
    // Holds the lower limit, for removals only. With Sunday and Tuesday chosen, a tap on Tuesday
    // does nothing, while a tap on Thursday goes on to make three.
    if (weekdays.includes(day) && count <= FEWEST_DAYS) return;
    onWeekdaysChange(toggleDayCapped(weekdays, day, MOST_DAYS));
  };
  // Null facts leave the row out. Its accessibility label joins the title and the facts into one
  // phrase, and each fact is its own key, so the facts have to differ from one another.
  return (
    <Card>
      <View className="gap-3 p-4">
        <View className="flex-row items-baseline justify-between gap-3">
          <Text className="shrink font-sans-medium text-sm">{t('training:programPresets.weekQuestion')}</Text>
          <NumericText className="font-sans-semibold text-brand text-sm">
            {t('training:programPresets.sessions', { count, amount: count })}
          </NumericText>
        </View>
        <WeekdayGrid selected={weekdays} onToggle={toggle} testID="program-presets" />
      </View>
      {facts && (
        <PressRow
          accessibilityLabel={[t('training:programPresets.answers'), ...facts].join(', ')}
          className="flex-row items-center gap-2 border-border border-t px-4 py-3"
          onPress={onOpenAnswers}
          testID="program-presets-answers"
        >
          <View className="min-w-0 flex-1 flex-row flex-wrap gap-1.5">
            {facts.map((fact) => (
              <NumericText key={fact} className="rounded-full bg-muted px-2.5 py-1 text-xs">
                {fact}
              </NumericText>
            ))}
          </View>
          <Text className="font-sans-semibold text-brand text-sm">
            {t('training:programPresets.answersEdit')}
          </Text>
          <Icon as={CaretLeftIcon} size={14} className="text-brand" />
        </PressRow>
      )}
    </Card>
  );
}
