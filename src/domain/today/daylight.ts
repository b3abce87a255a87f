import { getTimes } from 'suncalc';
import { deviceTimeZone } from '@/platform/device';
import { formatTraineeTime } from '@/session/days/dates';

/** Whose sun tells day from night: latitude and longitude. */
const DAYLIGHT_PLACES: Readonly<Record<string, readonly [number, number]>> = {
  'Asia/Jerusalem': [31.78, 35.22],
  'Asia/Hebron': [31.53, 35.1],
  'Asia/Gaza': [31.5, 34.47],
  'Europe/London': [51.51, -0.13],
  'Europe/Paris': [48.87, 2.33],
  'Europe/Berlin': [52.5, 13.37],
  'America/New_York': [40.71, -74.01],
  'America/Los_Angeles': [34.05, -118.24],
};

// Everywhere else the phone's own clock tells.
const DAYLIGHT_FALLBACK_FROM_HOUR = 6;
const DAYLIGHT_FALLBACK_UNTIL_HOUR = 20;

/** 0 to 23; without a zone, the device's. */
export const hourInTimeZone = (date: Date, timeZone?: string | null): number =>
  timeZone ? Number(formatTraineeTime(date.getTime(), timeZone).slice(0, 2)) : date.getHours();

/** Whether the sun is up there. Null stands for no zone, and nothing for the device's. */
export function isDaylight(date: Date, timeZone: string | null = deviceTimeZone()): boolean {
  const place = DAYLIGHT_PLACES[timeZone ?? ''];
  const { sunrise, sunset } = place ? getTimes(date, ...place) : {};
  if (sunrise && sunset) return sunrise <= date && date < sunset;
  const hour = date.getHours();
  return DAYLIGHT_FALLBACK_FROM_HOUR <= hour && hour < DAYLIGHT_FALLBACK_UNTIL_HOUR;
}

export const isNight = (date: Date, timeZone?: string | null): boolean => !isDaylight(date, timeZone);
