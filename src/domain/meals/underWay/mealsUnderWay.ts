import type { TraineeApiClient } from '@/contracts/client';
import type { RelogMealInput } from '@/contracts/nutrition/favourites';
import type { MealPhotoReportInput } from '@/contracts/nutrition/readingProcedures';
import { createSharedState } from '@/platform/sharedState';
import type { LocalDate } from '@/session/days/dates';
import { isLike, type Sample } from '@/session/isLike';
import { keptState } from '@/session/keptState';
import { stopAll } from '@/session/stopAll';
import type { MealPhotoSubject } from '../photos/mealPhotoSubject';

type Told = {
  requestId: string;
  localDate: LocalDate;
  /** When it was told (epoch milliseconds). */
  submittedAt?: number;
};
/** What the trainee has told of what was read in their shots. */
export type PhotoReport = Pick<MealPhotoReportInput, 'draftId' | 'corrections' | 'answers'> & {
  /** They saved it, or changed its foods: it is logged as it is. Else it may still ask them something. */
  isFinal: boolean;
};
/** Under its capture key: the service takes the same capture for the same meal, however it comes. */
export type PhotoUnderWay = Told & {
  kind: 'photo';
  shots: Pick<MealPhotoSubject, 'uri' | 'mimeType' | 'frame' | 'framedUri' | 'scan'>[];
  note?: string;
  report?: PhotoReport;
  /** The trainee's own for the meal. */
  name?: string;
};
export type SentenceUnderWay = Told & { kind: 'text'; sentence: string };
export type RecipeUnderWay = Told & {
  kind: 'recipe';
  recipe: Omit<Parameters<TraineeApiClient['mealDiscovery']['consume']>[0], 'requestId'>;
  /** Epoch milliseconds. */
  eatenAt: number;
};
/** A favourite or an earlier meal, eaten once more. */
export type AgainUnderWay = Told & { kind: 'again'; from: RelogMealInput['from'] };
/** What a sentence is to change in a meal. */
export type CorrectionUnderWay = Told & { kind: 'correction'; mealId: string; sentence: string };
/** Of the meal that it is named after. */
type DeletionUnderWay = Told & { kind: 'deletion' };
/** A meal that is to stand in its day. */
type NewMeal = PhotoUnderWay | SentenceUnderWay | RecipeUnderWay | AgainUnderWay;
export type MealUnderWay = NewMeal | CorrectionUnderWay | DeletionUnderWay;

export const isNewMeal = (meal: MealUnderWay): meal is NewMeal =>
  meal.kind !== 'correction' && meal.kind !== 'deletion';

const TOLD = { requestId: '', localDate: '' };
/** What each kind can't be without. */
const KINDS: readonly Sample<MealUnderWay>[] = [
  { ...TOLD, kind: 'photo', shots: [{ uri: '' }] },
  { ...TOLD, kind: 'text', sentence: '' },
  { ...TOLD, kind: 'recipe', recipe: { recipeId: '', recipeVersionId: '' }, eatenAt: 0 },
  { ...TOLD, kind: 'again', from: { kind: '' } },
  { ...TOLD, kind: 'correction', mealId: '', sentence: '' },
  { ...TOLD, kind: 'deletion' },
];

const isMeal = (stored: unknown): stored is MealUnderWay =>
  KINDS.some((kind) => isLike<MealUnderWay>(kind, stored));

export const parseMealsUnderWay = (stored: unknown): MealUnderWay[] | null =>
  Array.isArray(stored) ? stored.filter(isMeal) : null;

export const filesUnderWay = (meals: readonly MealUnderWay[]): string[] =>
  meals
    .flatMap((meal) => (meal.kind === 'photo' ? meal.shots : []))
    .flatMap(({ uri, framedUri }) => (framedUri ? [uri, framedUri] : [uri]));

/**
 * Meals that the trainee has handed in, corrected or deleted, and the service hasn't answered for: they outlive an app that
 * is closed.
 */
const underWay = keptState<readonly MealUnderWay[]>('mealsUnderWay', {
  initial: [],
  parse: parseMealsUnderWay,
});

/** Those that this run of the app looks after itself. */
const ours = createSharedState<ReadonlySet<string>>(new Set());

const NONE: readonly MealUnderWay[] = [];
/** The same list for as long as nothing changes, as those who draw it need it. */
let left = { of: NONE, ours: ours.get(), meals: NONE };

export const mealsUnderWay = {
  subscribe(listener: () => void): () => void {
    return stopAll([underWay.subscribe(listener), ours.subscribe(listener)]);
  },

  begin(meal: MealUnderWay): void {
    ours.set(new Set(ours.get()).add(meal.requestId));
    underWay.update((meals) => [
      ...meals.filter(({ requestId }) => requestId !== meal.requestId),
      { ...meal, submittedAt: Date.now() },
    ]);
  },

  /** Adds to what is known of a photographed meal that was read. */
  tell: (requestId: string, told: Pick<PhotoUnderWay, 'report' | 'name'>): void =>
    underWay.update((meals) =>
      meals.map((meal) =>
        meal.kind === 'photo' && meal.requestId === requestId ? { ...meal, ...told } : meal,
      ),
    ),

  end(requestId: string): void {
    const { value, ready } = underWay.get();
    if (ready && !value.some((meal) => meal.requestId === requestId)) return;
    underWay.update((meals) => meals.filter((meal) => meal.requestId !== requestId));
  },

  /** Nobody on a screen waits for it any more: from now on it is sent without one. */
  leave: (requestId: string): void =>
    ours.set(new Set([...ours.get()].filter((other) => other !== requestId))),

  all: (): readonly MealUnderWay[] => underWay.get().value,

  /** Those that the app was closed over, or the trainee left; none until the device's storage has answered. */
  left(): readonly MealUnderWay[] {
    const { value, ready } = underWay.get();
    if (!ready) return NONE;
    if (left.of !== value || left.ours !== ours.get()) {
      const meals = value.filter(({ requestId }) => !ours.get().has(requestId));
      left = { of: value, ours: ours.get(), meals };
    }
    return left.meals;
  },
};
