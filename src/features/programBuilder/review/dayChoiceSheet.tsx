/*
 * Offers the days of the week as rows in a sheet and reports the index of the one that is pressed.
 * The list itself is the open flag: null closes the sheet, while an empty list would open it
 * without rows. The rows are read through `useLastShown` and not straight from `days`, which is
 * already null while the sheet closes.
 */
import { View } from 'react-native';
import type { DayChoice } from '@/domain/program/import/volumeEdits';
import { exerciseCountLabel } from '@/domain/words/exerciseCountLabel';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { t } from '@/session/i18n/t';
import { ChoiceRow } from '@/ui/kit/choiceRow';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { StatusTag } from '@/ui/kit/statusTag';
import { useLastShown } from '@/ui/kit/useLastShown';

interface DayChoiceSheetProps {
  /** The sheet is open while there are some. */
  days: readonly DayChoice[] | null;
  /** The muscle group for which an exercise is added. */
  group: string;
  /**
   * Gets the day's `sessionIndex`, not its place in the list. The sheet does not close itself
   * after a choice: the owner has to set `days` to null.
   */
  onChoose: (sessionIndex: number) => void;
  /**
   * Told when the sheet is dismissed without a choice.
   */
  onClose: () => void;
}

/**
 * The line under a day's name. The sets of the group are told only where the day has some.
 */
function carries({ exerciseCount, groupSets }: DayChoice): string {
  // Without sets for the group only the number of exercises is told.
  if (groupSets <= 0)
    return t('training:programBuilder.dayChoice.carries', { exercises: exerciseCount, count: exerciseCount });
  // Sets are rounded down, as they can be fractions: 4.5 is told as 4.
  return t('training:programBuilder.dayChoice.carriesGroup', {
    exercises: exerciseCountLabel(exerciseCount),
    sets: SESSION_COPY.setsCount(Math.floor(groupSets)),
  });
}

/** To which day a new exercise goes. */
export const DayChoiceSheet = ({ days, group, onChoose, onClose }: DayChoiceSheetProps) => (
  <Sheet
    open={days !== null}
    onClose={onClose}
    initialSize="fit"
    title={t('training:programBuilder.dayChoice.title')}
    subtitle={t('training:programBuilder.dayChoice.subtitle', { group })}
  >
    <SheetScrollView contentContainerClassName="gap-2">
      {(useLastShown(days) ?? []).map((day) => (
        <View key={day.sessionIndex} className="justify-center">
          <ChoiceRow
            testID={`program-builder-choose-day-${day.sessionIndex}`}
            surface="sheet"
            label={day.title}
            supportingCopy={carries(day)}
            selected={false}
            onSelectedChange={() => onChoose(day.sessionIndex)}
          />
          {day.isShortest && (
            <View className="pointer-events-none absolute end-4">
              <StatusTag variant="success" label={t('training:programBuilder.dayChoice.shortest')} />
            </View>
          )}
        </View>
      ))}
    </SheetScrollView>
  </Sheet>
);
