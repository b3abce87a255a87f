/*
 * Wraps the date picker in its week mode and translates between the app's local dates and the
 * `Date` objects that the picker takes. Dates go in as local noon, which leaves hours on both
 * sides before the calendar day would change, and come back through `localDateOf`.
 */
import type { TrainingHistory } from '@/contracts/training/records';
import { publishedWeekStart, trainingDayMarkers } from '@/domain/program/week/publishedWeeks';
import { dateAtLocalNoon, type LocalDate, localDateOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { DatePickerSheet } from '@/ui/kit/sheets/datePickerSheet';

interface WeekPickerSheetProps {
  open: boolean;
  /** A day of the shown week. */
  anchor: LocalDate;
  /**
   * The latest date that can be picked, so the weeks ahead are out of reach.
   */
  today: LocalDate;
  history: TrainingHistory | null;
  onApply: (date: LocalDate) => void;
  onClose: () => void;
}

/** Leads to any week since the trainee began, with the days on which they trained. */
export function WeekPickerSheet({ open, anchor, today, history, onApply, onClose }: WeekPickerSheetProps) {
  // Null leaves the picker without a lower bound.
  const first = publishedWeekStart(history);
  return (
    <DatePickerSheet
      mode="week"
      open={open}
      value={dateAtLocalNoon(anchor)}
      maximumDate={dateAtLocalNoon(today)}
      minimumDate={first === null ? undefined : dateAtLocalNoon(first)}
      markers={trainingDayMarkers(history)}
      heading={t('training:weekPicker.heading')}
      subheading={t('training:weekPicker.subheading')}
      applyLabel={t('training:weekPicker.apply')}
      onApply={(date) => onApply(localDateOf(date))}
      onClose={onClose}
    />
  );
}
