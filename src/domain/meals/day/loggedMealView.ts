import type { MealAftermath, MealItem } from '@/contracts/nutrition/ledger';
import type { FoodUnit } from '@/contracts/nutrition/readingItems';
import type { AmountSource, ValueSource } from '../words/nutrientWords';
import type { DishArt } from './dishArt';

/** A food of a meal, as pages draw it. What isn't known isn't there. */
export type LoggedMealItemView = {
  id: string;
  name: string | null;
  count?: number;
  labelPlural?: string;
  unit: FoodUnit;
  grams?: number;
  amountLabel?: string;
  calories?: number;
  protein?: number;
  carbs?: number;
  fat?: number;
  fiber?: number;
  sugar?: number;
  sodiumMg?: number;
  pricedBy: ValueSource;
  amountFrom: AmountSource;
  /** Its amount is worth weighing. */
  invitesWeight?: true;
  matchConfidence?: number;
  photo?: NonNullable<MealItem['photo']>;
};

/** A meal of a day, as pages draw it. */
export type LoggedMealView = {
  id: string;
  title: string;
  occurredAt: string;
  insight?: string | null;
  coachingEligible?: boolean;
  /** A line worked out here, for a meal without an insight. */
  insightFallback: string | null;
  /** "13:40" */
  time?: string;
  /** When it was eaten, in words. */
  reportedLabel?: string;
  calories?: number;
  protein?: number;
  carbs?: number;
  fat?: number;
  fiber?: number;
  sugar?: number;
  sodiumMg?: number;
  /** In place of the values, when none of them is known. */
  detail?: string;
  /** The trainee's own photo. */
  imageUrl: string | null;
  imageBlurhash: string | null;
  /** It has a picture, which only illustrates it. */
  imageIsGeneric: boolean;
  dishArt?: DishArt;
  items: LoggedMealItemView[];
  aftermath?: MealAftermath;
};
