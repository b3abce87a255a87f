import type { WorkoutSet } from './records';

/** When a slot gets another exercise: after all sets that it has by then, whichever clock has told their times. */
export const swappedAfter = (sets: readonly WorkoutSet[], now: string): string =>
  new Date(Math.max(Date.parse(now), ...sets.map(({ loggedAt }) => Date.parse(loggedAt) + 1))).toISOString();
