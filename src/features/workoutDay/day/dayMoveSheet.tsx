/*
 * Shows the weekdays as chips and hands the chosen one to `onMove` when the button in the footer
 * is pressed. A tap on a chip only changes `picked`, so nothing is moved before that. Until
 * something is picked, the current day counts as selected.
 */
import { View } from 'react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import { movableDays } from '@/domain/program/week/trainingDays';
import { PROGRAM_WEEKDAY_LABELS, PROGRAM_WEEKDAY_NAMES } from '@/domain/words/weekdays';
import { t } from '@/session/i18n/t';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { Text } from '@/ui/kit/text/text';

interface DayMoveSheetProps {
  open: boolean;
  sessionName: string;
  sessionIndex: number;
  /** The day that the session falls on now. */
  current: TraineeWeekday;
  /** All training days. */
  days: readonly TraineeWeekday[];
  /**
   * Called on confirmation, not for each chip that is tapped.
   */
  onMove: (day: TraineeWeekday) => void;
  onClose: () => void;
}

/** Picks another weekday for a session, between those of its neighbours. */
export function DayMoveSheet({
  open,
  sessionName,
  sessionIndex,
  current,
  days,
  onMove,
  onClose,
}: DayMoveSheetProps) {
  // Null stands for no choice yet, which keeps it apart from a day that was tapped.
  const [picked, setPicked] = useFreshOnOpen<TraineeWeekday | null>(open, () => null);
  // While nothing is picked this follows `current`, even if that changes with the sheet open. The
  // button is disabled as long as both are the same, so `onMove` is not called with the day the
  // session already has.
  const selected = picked ?? current;
  // Depends on the training days and the session's place among them, so `sessionIndex` has to
  // count in the same order as `days`.
  const movable = movableDays(days, sessionIndex);
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('training:dayMove.title')}
      subtitle={sessionName}
      initialSize="fit"
      footer={
        <GlassPillButton
          variant="activity"
          tone="brand"
          testID="day-move-confirm"
          label={t('training:dayMove.cta')}
          disabled={selected === current}
          onPress={() => onMove(selected)}
        />
      }
    >
      <View className="gap-4">
        <Text>{t('training:dayMove.current', { day: PROGRAM_WEEKDAY_NAMES[current] })}</Text>
        <View className="flex-row gap-1.5">
          {WEEKDAYS.map((day) => {
            // A day that can't be taken is disabled instead of left out, so that the row keeps the
            // shape of a week.
            const isFree = movable.includes(day);
            // The chip itself shows just a short label. Whether the day is available is put into
            // words for screen readers, with its full name.
            const label = isFree ? 'training:dayMove.available' : 'training:dayMove.unavailable';
            return (
              <View key={day} className="flex-1">
                <ChoiceChip
                  fill
                  pill={false}
                  variant="outline"
                  size="compact"
                  label={PROGRAM_WEEKDAY_LABELS[day]}
                  accessibilityLabel={t(label, { day: PROGRAM_WEEKDAY_NAMES[day] })}
                  selected={day === selected}
                  disabled={!isFree}
                  onSelectedChange={() => setPicked(day)}
                />
              </View>
            );
          })}
        </View>
        <Text variant="muted">{t('training:dayMove.note')}</Text>
      </View>
    </Sheet>
  );
}
