/*
 * Turns the date picked in the shell state into the day on view and the props of the date strip.
 * Nothing is kept here: each press dispatches to the shell, and the new state comes back through
 * the hook.
 */
import {
  formatTraineeDate,
  formatTraineeDayDate,
  type LocalDate,
  shiftLocalDate,
} from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { dispatchShell, useShellState } from '@/session/shell/shellState';
import type { DateNavStripProps } from '@/ui/chrome/dateNavStrip';

export const backToToday = (): void => dispatchShell({ type: 'CLEAR_DATE' });

/** The day that the trainee looks at, nothing for today, and the row that leads to others. */
export function useDateRow(): { pastDay: LocalDate | undefined; dateRow: DateNavStripProps } {
  const today = useToday().food;
  const picked = useShellState(({ pickedDate }) => pickedDate);
  // A pick of today or later counts as none, so `pastDay` is always before today.
  const pastDay = picked && picked < today ? picked : undefined;
  const day = pastDay ?? today;
  const titleOf = (date: LocalDate) =>
    date === today ? `${t('common:tabs.today')}, ${formatTraineeDate(date)}` : formatTraineeDayDate(date);
  // Today is stored as no pick at all: going on from yesterday clears the date.
  const goTo = (date: LocalDate) =>
    date < today ? dispatchShell({ type: 'APPLY_DATE', value: date }) : backToToday();
  const [before, after] = [shiftLocalDate(day, -1), shiftLocalDate(day, 1)];
  return {
    pastDay,
    dateRow: {
      title: titleOf(day),
      previousTitle: titleOf(before),
      // Going forward is offered only from a past day, so the strip can't lead beyond today.
      onPrevious: () => goTo(before),
      ...(pastDay && { nextTitle: titleOf(after), onNext: () => goTo(after) }),
      onOpenCalendar: () => dispatchShell({ type: 'OPEN_DATE_SHEET' }),
      openCalendarLabel: t('common:actions.pickDate'),
    },
  };
}
