/*
 * Shows the drafted week: totals on top, then a card for each session, and a minutes sheet shared
 * by the days. Each session is first turned into one display object, from which the hero takes its
 * workout and exercise counts and the cards their content, so those always agree. Sets are counted
 * from the draft's sessions instead. The only state is which day's minutes are open, and the tab
 * itself writes nothing to the draft.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { useState } from 'react';
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import { builderLines } from '@/domain/program/import/builderLines';
import { muscleSetCounts, totalSets } from '@/domain/program/import/setCounts';
import { weekdayLabel } from '@/domain/program/programLabels';
import { t } from '@/session/i18n/t';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { builderRows, dayFootnote } from '../list/builderRows';
import { ExerciseGlance } from '../list/exerciseList';
import { WeekHero } from './heroes';
import { MinutesSheet } from './minutesSheet';

/** What the week holds, day by day. */
export function WeekTab({
  view,
  weekdays,
}: {
  view: ProgramImportView;
  /**
   * Matched to `draft.sessions` by position, so both must be in the same order.
   */
  weekdays: readonly TraineeWeekday[];
}) {
  const { draft, candidates } = view;
  // Holds a position, not a session, so the sheet gets the session as it stands in the current
  // draft. If that position is gone, the sheet gets null, just as when no day is chosen.
  const [timedDay, setTimedDay] = useState<number | null>(null);
  // The index ties a day together: it picks the builder lines and the weekday, and later serves as
  // key, test id and the value for `timedDay`.
  const days = draft.sessions.map(({ rawTitle, estimatedMinutes }, index) => {
    // A session without lines gives zero rows. Its card stays, but without the minutes button.
    // Days of 3, 0 and 4 rows make 7 exercises in the hero.
    const rows = builderRows(builderLines(draft, candidates, index));
    // A title of spaces only trims to an empty string and so gets the fallback as well.
    const title = rawTitle.trim() || t('training:programImport.manual.dayFallback');
    // With three sessions and two weekdays the third stays undefined and its heading shows the
    // title alone. The same happens when the title already is the weekday, which would otherwise
    // be read twice.
    const weekday = weekdays[index] && weekdayLabel(weekdays[index]);
    return {
      index,
      title,
      weekday: weekday === title ? null : weekday,
      footnote: dayFootnote(rows.length, estimatedMinutes),
      rows,
    };
  });
  // Without sessions there is nothing to total or time, so only a heading remains. This return has
  // to stay below `useState`, since hooks must run on every render.
  if (days.length === 0) return <StepHeading title={t('common:labels.yourProgram')} />;
  return (
    <View className="gap-6">
      <WeekHero
        workouts={days.length}
        exercises={days.reduce((sum, { rows }) => sum + rows.length, 0)}
        sets={totalSets(muscleSetCounts(draft.sessions, candidates))}
      />
      {days.map(({ index, title, weekday, footnote, rows }) => (
        <View key={index} testID={`program-builder-review-day-${index}`} className="gap-2">
          <View className="px-1">
            <View className="flex-row items-baseline gap-2">
              <Text numberOfLines={1} className="min-w-0 shrink font-sans-bold text-body-strong">
                {title}
              </Text>
              {weekday && <Text className="shrink-0 text-muted-foreground text-sm">{weekday}</Text>}
            </View>
            <Text className="text-muted-foreground text-sm">{footnote}</Text>
          </View>
          <Card>
            <ExerciseGlance rows={rows} />
            {rows.length > 0 && (
              <>
                <CardSeparator />
                <Pressable
                  role="button"
                  aria-label={`${t('training:programBuilder.minutes.title')}, ${title}`}
                  onPress={() => setTimedDay(index)}
                  className="min-h-11 flex-row items-center justify-between px-4 active:opacity-70"
                >
                  <Text className="font-sans-semibold text-brand text-sm">
                    {t('training:programBuilder.minutes.title')}
                  </Text>
                  <Icon as={CaretLeftIcon} preset="compact" className="text-brand" />
                </Pressable>
              </>
            )}
          </Card>
        </View>
      ))}
      <MinutesSheet
        session={timedDay === null ? null : (draft.sessions[timedDay] ?? null)}
        candidates={candidates}
        onClose={() => setTimedDay(null)}
      />
    </View>
  );
}
