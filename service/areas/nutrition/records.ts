import type { FavoriteMeal, RelogMealResult } from '@/contracts/nutrition/favourites';
import type { Meal } from '@/contracts/nutrition/ledger';
import type { LoggedMealCorrection } from '@/contracts/nutrition/meals';
import type { ReadingItem, ReadingQuestion } from '@/contracts/nutrition/readingItems';
import type { MealJobStatus } from '@/contracts/nutrition/readingProcedures';
import type { NutritionTargets } from '@/contracts/shared/common';
import type { Scenario } from './scenarios';

/** A shot, as it came with the reading, and as it was uploaded after the report. */
export type MealPicture = { read: string; uploaded?: string };

export type LoggedMeal = {
  localDate: string;
  meal: Meal;
  pictures?: MealPicture[];
  /** The trainee gave it its name. */
  isNamed?: true;
  /** Of a meal that was eaten in part: how many grams of each item there were, by its id. */
  served?: Record<string, number>;
};

/** A meal that was read, and that the trainee may still change. */
export type Draft = {
  id: string;
  scenario: Scenario;
  readFrom: 'text' | 'photo';
  createdAt: Date;
  localDate: string;
  items: ReadingItem[];
  /** The amounts of these items were told, not guessed. */
  stated: string[];
  questions: ReadingQuestion[];
  name: string | null;
  /** The trainee gave it its name. */
  isNamed?: true;
  insight: string | null;
  pictures: MealPicture[];
  /** The meal that it became. It becomes one only. */
  mealId: string | null;
  /** The logged meal that it corrects. */
  replaces: string | null;
  /** Waits among the pending meals. */
  waits: boolean;
};

export type MealJob = {
  jobId: string;
  requestId: string;
  createdAt: Date;
  draftId: string | null;
  outcome: Extract<MealJobStatus, 'completed' | 'needs_review' | 'failed'>;
};

/** What the service keeps of a trainee's meals beside the meals themselves. */
export type NutritionRecords = {
  /** Each from its day on, oldest first. */
  heldTargets: { from: string; targets: NutritionTargets | null }[];
  drafts: Draft[];
  /** Capture key to draft. */
  captures: Record<string, string>;
  jobs: MealJob[];
  favorites: FavoriteMeal[];
  corrections: Record<string, LoggedMealCorrection>;
  /** Request id to the meal that it logged. */
  relogged: Record<string, Extract<RelogMealResult, { status: 'logged' }>['mealId']>;
};

export const newNutrition = (): NutritionRecords => ({
  heldTargets: [],
  drafts: [],
  captures: {},
  jobs: [],
  favorites: [],
  corrections: {},
  relogged: {},
});
