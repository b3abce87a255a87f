/*
 * Lists the changes of a plan edit, with one card for each day that has any and a closing count of
 * what stayed the same. The diff arrives ready made; here it is only grouped by dayIndex and put
 * into words by changeLine. Without a single change, one card tells whether the plan is the same
 * or differs only in details.
 */
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import type { PlanEditChange, PlanEditDiff } from '@/domain/program/import/planDiff';
import { weekdayLabel } from '@/domain/program/programLabels';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { Text } from '@/ui/kit/text/text';
import { NoteCard } from './noteCard';

/**
 * Swapped and moved need more than the name, so they are handled first. For a swap, name is the
 * exercise that came in and was the one it replaced.
 */
function changeLine(change: PlanEditChange): string {
  const { name } = change;
  if (change.kind === 'swapped')
    return t('training:programBuilder.diff.swapped', { was: change.was, now: name });
  if (change.kind === 'moved') {
    return t('training:programBuilder.diff.moved', { name, from: change.from, to: change.to });
  }
  // The remaining kinds go into the key unchanged, so a new kind needs a text under its exact
  // name.
  return t(`training:programBuilder.diff.${change.kind}`, { name });
}

/** What an edit changes in the programme, day by day. */
export function PlanDiffCard({
  diff: { changes, untouched, isSame },
  weekdays,
}: {
  diff: PlanEditDiff;
  /**
   * Looked up by dayIndex, so the order must match that of the programme's days. A day without an
   * entry here gets no note.
   */
  weekdays: readonly TraineeWeekday[];
}) {
  // A Set keeps the order of first appearance: changes on days 2, 0 and 2 give the cards 2, 0. The
  // days are not sorted here.
  const days = [...new Set(changes.map(({ dayIndex }) => dayIndex))];
  return (
    <View testID="plan-edit-diff" className="gap-3">
      {days.length === 0 && (
        <Card className="flex-row items-center gap-3 px-4 py-3">
          <UmoFace />
          <Text className="min-w-0 flex-1">
            {t(`training:programBuilder.diff.${isSame ? 'nothing' : 'details'}`)}
          </Text>
        </Card>
      )}
      {days.map((day) => {
        // Several days may go by one name.
        const weekday = weekdays[day];
        const ofDay = changes.filter(({ dayIndex }) => dayIndex === day);
        return (
          <NoteCard
            key={day}
            testID={`plan-edit-diff-day-${day}`}
            title={ofDay[0]?.dayTitle ?? ''}
            note={weekday && weekdayLabel(weekday)}
          >
            {ofDay.map((change, index) => (
              <Text
                // biome-ignore lint/suspicious/noArrayIndexKey: the same exercise may change twice.
                key={index}
                className={cn('text-sm', change.kind === 'removedByUmo' && 'text-secondary-accent')}
              >
                {changeLine(change)}
              </Text>
            ))}
          </NoteCard>
        );
      })}
      {untouched > 0 && (
        <Text className="px-1 text-muted-foreground text-xs">
          {t('training:programBuilder.diff.untouched', { count: untouched })}
        </Text>
      )}
    </View>
  );
}
