import type { MealAftermath } from '@/contracts/nutrition/ledger';
import type { PortionFraction } from '@/domain/meals/useLoggedMealWrites';

export type Rating = NonNullable<MealAftermath['rating']>;
export type Fullness = NonNullable<MealAftermath['fullness']>;

const STEPS = ['rate', 'fullness', 'portion', 'done'] as const;
type RatingStep = (typeof STEPS)[number];
export type Answerable = Exclude<RatingStep, 'done'>;

/** What was said in the talk about a meal. */
export type RatingTalk = {
  rating: Rating | null;
  fullness: Fullness | null;
  portion: PortionFraction | null;
  /** Of the meal as it was served, before the talk. */
  storedPortion: number;
  skipped: readonly Answerable[];
  /** An earlier answer that is being changed. */
  reopened: Answerable | null;
};

export const beginTalk = (aftermath: MealAftermath | undefined): RatingTalk => ({
  rating: aftermath?.rating ?? null,
  fullness: aftermath?.fullness ?? null,
  portion: null,
  storedPortion: aftermath?.portionEaten ?? 1,
  skipped: [],
  reopened: null,
});

/** The first question without an answer. */
export function nextStep({ skipped, ...talk }: RatingTalk): RatingStep {
  if (talk.rating === null) return 'rate';
  if (talk.fullness === null && !skipped.includes('fullness')) return 'fullness';
  return talk.portion === null && !skipped.includes('portion') ? 'portion' : 'done';
}

export const shownStep = (talk: RatingTalk): RatingStep => talk.reopened ?? nextStep(talk);

export const hasPassed = (talk: RatingTalk, step: Answerable): boolean =>
  STEPS.indexOf(nextStep(talk)) > STEPS.indexOf(step);

export const answered = (
  talk: RatingTalk,
  answer: Partial<Pick<RatingTalk, 'rating' | 'fullness' | 'portion'>>,
): RatingTalk => ({ ...talk, ...answer, reopened: null });

/** Skipping a question that was answered before keeps the answer. */
export function skipped(talk: RatingTalk): RatingTalk {
  const step = nextStep(talk);
  if (talk.reopened || step === 'done') return { ...talk, reopened: null };
  return { ...talk, skipped: [...talk.skipped, step] };
}

/** Of the meal, as far as anybody has told. */
export const toldPortion = ({ portion, storedPortion }: RatingTalk): number | null =>
  portion ?? (storedPortion === 1 ? null : storedPortion);

/** Null when nothing new was said. */
export const portionToSave = ({ portion, storedPortion }: RatingTalk): PortionFraction | null =>
  portion === storedPortion ? null : portion;
