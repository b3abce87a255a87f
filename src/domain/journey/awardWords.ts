import type { JourneyAward } from '@/contracts/journey/journey';
import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';

type Unit = JourneyAward['unit'];
type Progress = NonNullable<JourneyAward['progress']>;

const WORDED = [
  'first-workout',
  'workouts-10',
  'workouts-30',
  'workouts-50',
  'streak-weeks-5',
  'streak-weeks-10',
  'weight-5kg',
  'weight-10kg',
  'measurement-rounds-4',
  'year-together',
] as const;

/** The service may give awards that only a newer app has words for. */
const worded = (key: string) => WORDED.find((known) => known === key);

export function awardName(key: string): string {
  const known = worded(key);
  return known ? t(`app:profile.awards.names.${known}`) : key;
}

/** For the line under a small coin. */
export function awardShortName(key: string): string {
  const known = worded(key);
  return known ? t(`app:profile.awards.shortNames.${known}`) : key;
}

/** What earns it. */
export function awardMeaning(key: string): string {
  const known = worded(key);
  return known ? t(`app:profile.awards.meanings.${known}`) : '';
}

export const awardUnitLabel = (unit: Unit, count?: number): string =>
  unit === 'kg' ? t('common:units.kg') : t(`app:profile.awards.units.${unit}`, { count });

/** Hebrew has a word of its own for two weeks and for two days. */
const dualWord = (unit: Unit): string | null =>
  unit === 'weeks' || unit === 'days' ? t(`app:profile.awards.dualUnits.${unit}`) : null;

const remainingOf = ({ current, target }: Progress): string => kg(Math.max(0, target - current));

/** "3 אימונים", "שבועיים" */
export function awardRemainingAmount(progress: Progress, unit: Unit): string {
  const remaining = remainingOf(progress);
  const count = Number(remaining);
  return (count === 2 && dualWord(unit)) || `${remaining} ${awardUnitLabel(unit, count)}`;
}

/** "עוד 3 אימונים" */
export function awardRemainingPhrase(progress: Progress, unit: Unit, mode: 'next' | 'ladder'): string {
  const count = Number(remainingOf(progress));
  return t(mode === 'next' ? 'app:profile.awards.next.remaining' : 'app:profile.awards.ladder.threshold', {
    amount: awardRemainingAmount(progress, unit),
    unit: awardUnitLabel(unit, count),
    count,
  });
}

/** Sighted trainees see by its colour whether they have an award: "כבר הרגל, עוד 27 אימונים, על שלושים אימונים." */
export function awardSpoken({ key, earnedAt, progress, unit }: JourneyAward): string {
  const standing =
    earnedAt === null
      ? progress && awardRemainingPhrase(progress, unit, 'next')
      : t('app:profile.awards.earned');
  return [awardName(key), standing, awardMeaning(key)].filter(Boolean).join(', ');
}
