import type { Reminder } from './reminders';

// When a reminder rings. The phone and the service both plan by these rules.

const WEEK_MS = 7 * 24 * 3_600_000;
const FIRST_SUNDAY = Date.UTC(1970, 0, 4);

/** The day's times, "HH:MM". None when the repeat ends before it starts. */
export function reminderRingTimes({
  localTime,
  everyHours,
  until,
}: Pick<Reminder, 'localTime' | 'everyHours' | 'until'>): string[] {
  if (!until || !everyHours || everyHours < 1) return [localTime];
  const end = minutesOf(until);
  const times: string[] = [];
  for (let minutes = minutesOf(localTime); minutes <= end; minutes += everyHours * 60) {
    times.push(timeOf(minutes));
  }
  return times;
}

/** Weeks run from Sunday to Saturday and are counted from the anchor's, both ways. */
export function ringsInWeek(
  { everyWeeks = 1, anchorDate }: Pick<Reminder, 'everyWeeks' | 'anchorDate'>,
  localDate: string,
): boolean {
  if (everyWeeks <= 1 || !anchorDate) return true;
  return (weekOf(localDate) - weekOf(anchorDate)) % everyWeeks === 0;
}

/** Names one ring, so that the service knows which ones the phone takes care of. */
export const reminderRingKey = (localDate: string, localTime: string, kind: string, label: string | null) =>
  `${reminderRingMinute(localDate, localTime)}${kind}|${label === null ? '' : hashOf(label)}`;

/** What the keys of all rings of one minute begin with. */
export const reminderRingMinute = (localDate: string, localTime: string) => `${localDate}|${localTime}|`;

function minutesOf(time: string): number {
  const [hours, minutes] = time.split(':').map(Number);
  return Number(hours) * 60 + Number(minutes);
}

const timeOf = (minutes: number) =>
  `${String(Math.floor(minutes / 60)).padStart(2, '0')}:${String(minutes % 60).padStart(2, '0')}`;

function weekOf(localDate: string): number {
  const [year, month, day] = localDate.split('-').map(Number);
  return Math.floor((Date.UTC(Number(year), Number(month) - 1, Number(day)) - FIRST_SUNDAY) / WEEK_MS);
}

/** FNV-1a of 32 bits over the text's UTF-16 code units, in base 36. */
function hashOf(label: string): string {
  let hash = 0x811c9dc5;
  for (let place = 0; place < label.length; place += 1) {
    hash = Math.imul(hash ^ label.charCodeAt(place), 0x01000193);
  }
  return (hash >>> 0).toString(36);
}
