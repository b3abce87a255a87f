import { t } from '@/session/i18n/t';
import { hourInTimeZone, isNight } from './daylight';

const GREETING_AFTERNOON_HOUR = 12;
const GREETING_EVENING_HOUR = 17;

/** Night begins when it gets dark, even before the evening does. */
function greetingOf(now: Date, timeZone: string | null | undefined) {
  if (isNight(now, timeZone)) return 'today:goodNight';
  const hour = hourInTimeZone(now, timeZone);
  if (hour < GREETING_AFTERNOON_HOUR) return 'today:goodMorning';
  return hour < GREETING_EVENING_HOUR ? 'today:goodAfternoon' : 'today:goodEvening';
}

export const todayFirstName = (displayName: string | null | undefined): string =>
  displayName?.trim().split(/\s+/)[0] ?? '';

/** Greets by the time of day, and by name where it is known. */
export function todayTitle(
  now: Date,
  displayName: string | null | undefined,
  timeZone: string | null | undefined,
): string {
  const greeting = greetingOf(now, timeZone);
  const name = todayFirstName(displayName);
  return name ? t(`${greeting}Named`, { name }) : t(greeting);
}

/** Whether a day that begins at that hour has begun. */
export const todayDayPhase = (
  date: Date,
  timeZone: string | null | undefined,
  startHour: number,
): 'before-start' | 'open' => (hourInTimeZone(date, timeZone) < startHour ? 'before-start' : 'open');
