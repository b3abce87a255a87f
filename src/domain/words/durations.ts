import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';

/** From two minutes on, people say whole minutes; "90 שניות" stays as it is. */
const saidInMinutes = (seconds: number): boolean => seconds >= 120 && seconds % 60 === 0;

export function durationLabel(seconds: number): string {
  const [key, count] = saidInMinutes(seconds)
    ? (['app:workout.minutesValue', seconds / 60] as const)
    : (['common:values.seconds', seconds] as const);
  return t(key, { amount: isolateLtr(fmt(count)), count });
}

/** "60 עד 90 שניות" */
export function durationRangeLabel(from: number, to: number): string {
  if (from === to) return durationLabel(to);
  const inMinutes = saidInMinutes(from);
  const sharesUnit = inMinutes === saidInMinutes(to);
  const min = sharesUnit ? isolateLtr(fmt(inMinutes ? from / 60 : from)) : durationLabel(from);
  return t('common:values.range', { min, max: durationLabel(to) });
}

/** "25 דק׳" */
export const minutesShortLabel = (seconds: number): string =>
  t('pages:workouts.lobby.cardioMinutes', { minutes: isolateLtr(fmt(seconds / 60)) });

/** "3 × 45 שניות": the time stands beside its own number. */
const setsByDurationLabel = (sets: number, seconds: number): string =>
  sets === 1 ? durationLabel(seconds) : `${isolateLtr(fmt(sets))} × ${durationLabel(seconds)}`;

interface SetsAndReps {
  sets: number | null;
  repMin: number | null;
  repMax: number | null;
  holdSeconds: number | null;
}

/** "3 × 8-12", or the sets of a hold. */
export function setsByRepsLabel({ sets, repMin, repMax, holdSeconds }: SetsAndReps): string | null {
  if (sets === null) return null;
  if (holdSeconds !== null) return setsByDurationLabel(sets, holdSeconds);
  const low = repMin ?? repMax;
  const high = repMax ?? repMin;
  if (low === null) return null;
  return isolateLtr(`${sets} × ${low === high ? low : `${low}-${high}`}`);
}
