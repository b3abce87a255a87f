import { dateAtLocalNoon, localDateOf } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { dispatchShell as dispatch, useShellState } from '@/session/shell/shellState';
import { DatePickerSheet } from '@/ui/kit/sheets/datePickerSheet';

/** Picks a past day for the screens that can show one. Today is never kept as picked, so that it moves on by itself. */
export function DateSheet() {
  const dateSheetOpen = useShellState((state) => state.dateSheetOpen);
  const pickedDate = useShellState((state) => state.pickedDate);
  const today = useToday().food;
  const latest = dateAtLocalNoon(today);
  const isPast = (date: Date) => localDateOf(date) < today;
  const clear = () => dispatch({ type: 'CLEAR_DATE' });

  return (
    <DatePickerSheet
      open={dateSheetOpen}
      value={pickedDate ? dateAtLocalNoon(pickedDate) : latest}
      maximumDate={latest}
      subheading={(date) => (isPast(date) ? t('app:nutrition.dateSheetSubtitle') : undefined)}
      onApply={(date) =>
        isPast(date) ? dispatch({ type: 'APPLY_DATE', value: localDateOf(date) }) : clear()
      }
      onClose={() => dispatch({ type: 'CLOSE_DATE_SHEET' })}
      onClear={pickedDate && pickedDate < today ? clear : undefined}
      canClear={isPast}
    />
  );
}
