import type { Reminders } from '@/contracts/settings/reminders';
import type { LocalDate } from '@/session/days/dates';
import { readBriefedRings, settleBriefedRings } from './briefedRings';
import { shapeDayFires } from './dayFires';
import type { DayTraining } from './dayTraining';
import { localReminders } from './localReminders';
import { planReminderFires, type ReminderFire } from './reminderFires';

interface Facts {
  settings: Pick<Reminders, 'settings' | 'reminders'>;
  now: Date;
  /** When the meals of the present food day were eaten. */
  loggedAt: readonly Date[];
  dayStartHour?: number;
  training: DayTraining | null;
  briefOn: boolean;
  weighedOn: LocalDate | null;
  /** Whether the trainee of whom all this is told is still there. */
  isCurrent: () => boolean;
}

/**
 * Makes the phone ring what is left to remind of, and answers what it takes care of by that, and whether it is heard; null
 * once the trainee has gone.
 */
export async function layReminders({
  isCurrent,
  ...facts
}: Facts): Promise<{ own: ReminderFire[]; isHeard: boolean } | null> {
  const { now, briefOn } = facts;
  const briefedBefore = await readBriefedRings();
  const planned = planReminderFires(facts);
  const { fires, covered, briefed } = shapeDayFires({ ...facts, fires: planned, briefedBefore });
  const isHeard = await localReminders.sync(fires, isCurrent);
  if (!isCurrent()) return null;
  const pending = await localReminders.pendingBriefDates();
  await settleBriefedRings({ briefed, pending, before: briefedBefore, now, briefOn });
  return { own: [...fires.filter(({ brief }) => !brief), ...covered], isHeard };
}
