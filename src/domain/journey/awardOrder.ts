import type { JourneyAward } from '@/contracts/journey/journey';

const pctOf = ({ progress }: JourneyAward): number => progress?.pct ?? 0;

/** The awards still to come, the closest first. */
export const unearnedByProximity = (awards: readonly JourneyAward[]): JourneyAward[] =>
  awards
    .filter(({ earnedAt }) => earnedAt === null)
    .sort((one, other) => pctOf(other) - pctOf(one) || one.threshold - other.threshold);

const compare = (one: string | null, other: string | null): number =>
  one === other ? 0 : (one ?? '') < (other ?? '') ? -1 : 1;

const earnedOf = (awards: readonly JourneyAward[]): JourneyAward[] =>
  awards.filter(({ earnedAt }) => earnedAt !== null);

/** The earned ones, newest first, then those to come. */
export const inRailOrder = (awards: readonly JourneyAward[]): JourneyAward[] => [
  ...earnedOf(awards).sort((one, other) => compare(other.earnedAt, one.earnedAt)),
  ...unearnedByProximity(awards),
];

/** Which of the trainee's awards it was, the first one being 1; null for one that isn't earned. */
export function awardOrdinal(awards: readonly JourneyAward[], { key }: JourneyAward): number | null {
  const place = earnedOf(awards)
    .sort((one, other) => compare(one.earnedAt, other.earnedAt) || one.key.localeCompare(other.key))
    .findIndex((earned) => earned.key === key);
  return place < 0 ? null : place + 1;
}
