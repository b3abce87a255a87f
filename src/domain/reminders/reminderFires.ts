import { WEEKDAYS } from '@/contracts/intake/limits';
import type { Reminder, ReminderKind, Reminders } from '@/contracts/settings/reminders';
import { reminderRingTimes, ringsInWeek } from '@/contracts/settings/ringTimes';
import { localDateOf } from '@/session/days/dates';
import { type DayTraining, movedFrom } from './dayTraining';
import { categoryOf, remindsOfGym, SLOT_TIMES } from './reminderCategories';

// When the phone rings by itself. All days and times are those of the phone.

export const REMINDER_HORIZON_DAYS = 7;
/** What repeats within the day would fill the list of a week. */
export const HOURLY_HORIZON_DAYS = 2;
/** Phones hold only so many notifications. */
export const REMINDER_FIRE_CAP = 48;
const MINUTE_MS = 60_000;

/** One ring to come. */
export interface ReminderFire {
  /** Names the notification: another id is another notification. */
  id: string;
  reminderId: string;
  kind: ReminderKind;
  label: string | null;
  at: Date;
  /** Its words, where they tell more than the reminder's own. */
  notice?: { title: string; body: string };
  categoryId?: string;
  /** The one ring that stands for several in the morning. */
  brief?: true;
}

export const minutesOfDay = (date: Date): number => date.getHours() * 60 + date.getMinutes();

const minutesOf = (time: string): number => Number(time.slice(0, 2)) * 60 + Number(time.slice(3));

/** When people eat, whether they are reminded of it or not. */
const USUAL_MEALS = [SLOT_TIMES.breakfast, SLOT_TIMES.lunch, SLOT_TIMES.dinner].map(minutesOf);
/** What is closer to a reminder may be the very meal that it is for. */
const MEALS_APART = 120;

/** The same day at so many minutes after midnight. */
export function atLocalMinutes(day: Date, minutes: number): Date {
  const at = new Date(day);
  at.setHours(Math.floor(minutes / 60), minutes % 60, 0, 0);
  return at;
}

export const daysLater = (date: Date, days: number): Date => {
  const later = new Date(date);
  later.setDate(later.getDate() + days);
  return later;
};

interface Plan {
  settings: Pick<Reminders, 'settings' | 'reminders'>;
  now: Date;
  /** When the meals of the present food day were eaten. */
  loggedAt: readonly Date[];
  dayStartHour?: number;
  training?: DayTraining | null;
}

/**
 * The rings of the coming week, the next one first. A meal that was logged needs none any more, and a session that was
 * moved takes its reminder along.
 */
export function planReminderFires({
  settings,
  now,
  loggedAt,
  dayStartHour = 0,
  training = null,
}: Plan): ReminderFire[] {
  if (settings.settings?.enabled === false) return [];
  const today = localDateOf(now);
  const fires: ReminderFire[] = [];
  for (let ahead = 0; ahead < REMINDER_HORIZON_DAYS; ahead += 1) {
    const day = daysLater(now, ahead);
    const date = localDateOf(day);
    const comesFrom = movedFrom(training, date);
    const due = settings.reminders.filter(
      (reminder) =>
        (reminder.daysOfWeek.includes(day.getDay()) ||
          (comesFrom &&
            remindsOfGym(reminder) &&
            reminder.daysOfWeek.includes(WEEKDAYS.indexOf(comesFrom)))) &&
        ringsInWeek(reminder, date) &&
        (!reminder.everyHours || ahead < HOURLY_HORIZON_DAYS),
    );
    const mealMinutes = due
      .filter(({ kind }) => categoryOf(kind).kind === 'meal')
      .flatMap((reminder) => reminderRingTimes(reminder).map(minutesOf));
    const isEaten = (at: Date) => {
      const minutes = minutesOfDay(at);
      const earlier = [
        ...mealMinutes.filter((one) => one < minutes),
        ...USUAL_MEALS.filter((one) => one <= minutes - MEALS_APART),
      ];
      // Half the way back to the last meal; the first one counts from the day's start.
      const back = earlier.length
        ? (minutes - Math.max(...earlier)) / 2
        : Math.max(0, minutes - 60 * dayStartHour);
      return loggedAt.some((eaten) => eaten <= at && eaten.getTime() >= at.getTime() - back * MINUTE_MS);
    };
    for (const reminder of due) {
      const { kind } = categoryOf(reminder.kind);
      const times = reminderRingTimes(reminder);
      for (const time of times) {
        const at = atLocalMinutes(day, minutesOf(time));
        if (at <= now || (kind === 'meal' && date === today && isEaten(at))) continue;
        fires.push({ id: fireId(reminder, date, times.length > 1 && time), ...partOf(reminder), kind, at });
      }
    }
  }
  return fires.sort((one, other) => one.at.getTime() - other.at.getTime()).slice(0, REMINDER_FIRE_CAP);
}

const fireId = ({ id }: Reminder, date: string, time: string | false): string =>
  `meal-reminder:${id}:${date}${time ? `:${time}` : ''}`;

const partOf = ({ id, label }: Reminder) => ({ reminderId: id, label });
