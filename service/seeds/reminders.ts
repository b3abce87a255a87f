/*
 * Replaces a trainee's reminders with a fixed list of five, switched on as a whole and one by one.
 */
import { randomUUID } from 'node:crypto';
import type { Reminder } from '@/contracts/settings/reminders';
import type { Trainee } from '../trainee';

/**
 * The reminders that name no days share this one array, so changing it in place would change them
 * all.
 */
const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];

/**
 * `more` is spread last, so it wins over the defaults: the workout reminder keeps `enabled` but
 * replaces `daysOfWeek`.
 */
const reminder = (kind: Reminder['kind'], localTime: string, more: Partial<Reminder> = {}): Reminder => ({
  id: randomUUID(),
  kind,
  label: null,
  localTime,
  enabled: true,
  daysOfWeek: EVERY_DAY,
  ...more,
});

export function addReminders(trainee: Trainee): void {
  trainee.reminders = {
    enabled: true,
    list: [
      reminder('meal', '13:00', { label: 'ארוחת צהריים' }),
      reminder('workout', '17:30', { daysOfWeek: [0, 2, 4] }),
      reminder('water', '09:00', { everyHours: 2, until: '19:00' }),
      reminder('weigh_in', '07:00', { daysOfWeek: [0] }),
      reminder('supplement', '08:00', { label: 'ויטמין D' }),
    ],
  };
}
