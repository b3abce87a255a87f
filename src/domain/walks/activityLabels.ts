import { localTimeOf } from '@/session/days/dates';
import { dd, mmss } from '@/session/format';
import { t } from '@/session/i18n/t';

type Time = string | number | Date;

// Made once: making one is slow on a phone.
const month = new Intl.DateTimeFormat('he-IL', { month: 'long', year: 'numeric' });
const day = new Intl.DateTimeFormat('he-IL', { weekday: 'long', day: 'numeric', month: 'long' });

export const monthLabel = (time: Time): string => month.format(new Date(time));
export const clockLabel = (time: Time): string => localTimeOf(new Date(time));
export const dateAndTimeLabel = (time: Time): string => `${day.format(new Date(time))} · ${clockLabel(time)}`;

/** Hours and minutes, or minutes and seconds below an hour, with their unit. */
export function durationFigure(seconds: number): { value: string; unit: string } {
  const whole = Math.max(0, Math.round(seconds));
  const hours = Math.floor(whole / 3600);
  return hours > 0
    ? { value: `${hours}:${dd(Math.floor((whole % 3600) / 60))}`, unit: t('app:activity.hoursShort') }
    : { value: mmss(whole), unit: t('app:activity.minutesShort') };
}
