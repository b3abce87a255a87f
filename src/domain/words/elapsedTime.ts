import { use, useLayoutEffect, useState } from 'react';
import { OutOfView } from '@/platform/sharedState';
import { mmss } from '@/session/format';
import { t } from '@/session/i18n/t';

/** From here on nobody thinks in minutes. */
const IN_WORDS_FROM_MINUTES = 70;

const hoursLabel = (hours: number): string => {
  if (hours === 1) return t('training:session.elapsed.oneHour');
  if (hours === 2) return t('training:session.elapsed.twoHours');
  return t('training:session.elapsed.manyHours', { hours });
};

/** "שעה ו־10 דקות" */
export function hoursAndMinutes(wholeHours: number, minutes: number): string {
  const hours = hoursLabel(wholeHours);
  if (minutes === 0) return hours;
  return minutes === 1
    ? t('training:session.elapsed.withOneMinute', { hours })
    : t('training:session.elapsed.withMinutes', { hours, minutes });
}

function longTime(seconds: number): { hours: number; minutes: number } | null {
  const minutes = Math.floor(seconds / 60);
  return minutes < IN_WORDS_FROM_MINUTES ? null : { hours: Math.floor(minutes / 60), minutes: minutes % 60 };
}

/** How long a workout or a walk has lasted, in words; null while its clock says it better. */
export function sessionElapsedInWords(seconds: number): string | null {
  const long = longTime(seconds);
  return long && hoursAndMinutes(long.hours, long.minutes);
}

/** "12:05", later "שעה ו־10 דקות" */
export const sessionElapsedLabel = (seconds: number): string =>
  sessionElapsedInWords(seconds) ?? mmss(seconds);

/** The same on two lines. */
export function sessionElapsedParts(seconds: number): { value: string; detail: string | null } {
  const long = longTime(seconds);
  if (!long) return { value: mmss(seconds), detail: null };
  const { hours, minutes } = long;
  const detail =
    minutes === 1
      ? t('training:session.elapsed.oneMinute')
      : t('app:workout.minutesValue', { amount: minutes });
  return { value: hoursLabel(hours), detail: minutes === 0 ? null : detail };
}

/** Whole seconds since an ISO time; the reader renders again at each while it is in view. */
export function useElapsedSeconds(startedAt: string): number {
  const [now, setNow] = useState(Date.now);
  const isUnseen = use(OutOfView);
  useLayoutEffect(() => {
    if (isUnseen) return;
    setNow(Date.now());
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      timer = setTimeout(
        () => {
          setNow(Date.now());
          wait();
        },
        1000 - (Date.now() % 1000),
      );
    };
    wait();
    return () => clearTimeout(timer);
  }, [isUnseen]);
  return Math.max(0, Math.floor((now - Date.parse(startedAt)) / 1000)) || 0;
}
