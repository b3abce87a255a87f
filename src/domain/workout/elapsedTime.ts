import { useEffect, useState } from 'react';
import { mmss } from '@/session/format';
import { t } from '@/session/i18n/t';

/** From here on nobody thinks in minutes. */
const IN_WORDS_FROM_MINUTES = 70;

/** How long a workout or a walk has lasted: "12:05", later "שעה ו־10 דקות". */
export function sessionElapsedLabel(seconds: number): string {
  const wholeMinutes = Math.floor(seconds / 60);
  if (wholeMinutes < IN_WORDS_FROM_MINUTES) return mmss(seconds);
  const minutes = wholeMinutes % 60;
  const hours = hoursLabel(Math.floor(wholeMinutes / 60));
  if (minutes === 0) return hours;
  return minutes === 1
    ? t('training:session.elapsed.withOneMinute', { hours })
    : t('training:session.elapsed.withMinutes', { hours, minutes });
}

function hoursLabel(hours: number): string {
  if (hours === 1) return t('training:session.elapsed.oneHour');
  if (hours === 2) return t('training:session.elapsed.twoHours');
  return t('training:session.elapsed.manyHours', { hours });
}

/** Whole seconds since an ISO time; the reader renders again at each. */
export function useElapsedSeconds(startedAt: string): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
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
  }, []);
  return Math.max(0, Math.floor((now - Date.parse(startedAt)) / 1000)) || 0;
}
