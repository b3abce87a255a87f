/*
 * Turns seconds, and sets with repetitions or holds, into short labels. `saidInMinutes` decides
 * the unit for single durations and ranges, and the label of a hold is built on `durationLabel`,
 * so a change to that rule reaches them all.
 */
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';

/** From two minutes on, people say whole minutes; "90 שניות" stays as it is. */
const saidInMinutes = (seconds: number): boolean => seconds >= 120 && seconds % 60 === 0;

/**
 * `count` stays a bare number to choose the wording, while `amount` is the formatted figure: 120
 * gives count 2, "שתי דקות".
 */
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
  // With a shared unit the lower end is a bare figure, because `max` brings the unit: 120 to 180
  // gives "2" and "3 דקות".
  const min = sharesUnit ? isolateLtr(fmt(inMinutes ? from / 60 : from)) : durationLabel(from);
  return t('common:values.range', { min, max: durationLabel(to) });
}

/** "25 דקות" */
export function minutesShortLabel(seconds: number): string {
  // Rounds, unlike `durationLabel`: 90 seconds become 2 minutes here.
  const minutes = Math.round(seconds / 60);
  return t('app:workout.minutesValue', { amount: isolateLtr(fmt(minutes)), count: minutes });
}

/** "90 שניות × 2": the unit stands beside its figure. */
const setsByDurationLabel = (sets: number, seconds: number): string =>
  sets === 1 ? durationLabel(seconds) : `${durationLabel(seconds)} × ${fmt(sets)}`;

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
  // Either bound fills in for a missing one, so `low` is null only when both are.
  const low = repMin ?? repMax;
  const high = repMax ?? repMin;
  if (low === null) return null;
  return isolateLtr(`${sets} × ${low === high ? low : `${low}-${high}`}`);
}
