import { useReminderSchedule } from '@/domain/reminders/useReminderSchedule';

/** In a component of its own: nothing else is drawn anew when a meal or the training changes. */
export function ReminderSchedule(): null {
  useReminderSchedule();
  return null;
}
