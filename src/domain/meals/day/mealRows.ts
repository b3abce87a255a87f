import type { PendingMeal } from '@/contracts/nutrition/readingProcedures';
import { formatTraineeTime, logicalTodayLocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import type { KeptPlate } from '../photos/plateFiles';
import type { PlatesByMeal } from '../photos/storedPlates';
import type { NutritionDayView } from './dayView';
import type { DishArt } from './dishArt';
import type { MealFigures } from './mealFigures';
import { mealIllustration, mealPlates } from './mealPlates';
import type { LoggedMealView } from './mealView';

/** A meal among others. */
export type MealRow = MealFigures & {
  /** Of the meal, or of a draft that isn't a meal yet. */
  id: string;
  name: string;
  /** Its photo, or the name of a picture that only illustrates its dish. */
  picture?: KeptPlate | DishArt;
  /** It waits for the trainee. */
  statusLabel?: string;
  /** The draft to look at, which is what it waits for. */
  draftId?: string;
};

export function mealRow(meal: LoggedMealView, kept?: PlatesByMeal): MealRow {
  const { id, title, time, calories, protein, carbs, fat, detail } = meal;
  const plates = mealPlates(meal, kept);
  const picture = mealIllustration(meal, plates) ?? plates[0];
  return { id, name: title, time, calories, protein, carbs, fat, detail, picture };
}

/** Drafts that are neither past their time nor meals already. */
const liveDrafts = (
  drafts: readonly PendingMeal[],
  commits: ReadonlyMap<string, string>,
  now: number,
): PendingMeal[] =>
  drafts.filter(({ draftId, expiresAt }) => Date.parse(expiresAt) > now && !commits.has(draftId));

interface DayDrafts {
  drafts: readonly PendingMeal[];
  commits: ReadonlyMap<string, string>;
  now: number;
}

/** How many of a day's meals may still change: a correction of them waits to be looked at. */
export function pendingCorrectionCount(
  { meals }: NutritionDayView,
  { drafts, commits, now }: DayDrafts,
): number {
  const corrected = new Set(
    liveDrafts(drafts, commits, now).map(({ replacementMealId }) => replacementMealId),
  );
  return meals.filter(({ id }) => corrected.has(id)).length;
}

interface DayRowsOptions extends DayDrafts {
  timezone: string;
  dayStartHour: number;
  kept?: PlatesByMeal;
}

/** The meals of a day and the drafts that wait for a look, in the order of their times. */
export function dayMealRows(
  { meals, localDate }: NutritionDayView,
  { drafts, commits, now, timezone, dayStartHour, kept }: DayRowsOptions,
): MealRow[] {
  const live = liveDrafts(drafts, commits, now);
  const logged = meals.map((meal) => {
    const correction = live.find(({ replacementMealId }) => replacementMealId === meal.id);
    const row: MealRow = {
      ...mealRow(meal, kept),
      ...(correction && {
        statusLabel: t('app:nutrition.pending.correctionStatus'),
        draftId: correction.draftId,
      }),
    };
    return { at: meal.occurredAt, row };
  });
  const waiting = live
    .filter(
      ({ replacementMealId, createdAt }) =>
        !replacementMealId &&
        logicalTodayLocalDate(timezone, dayStartHour, new Date(createdAt)) === localDate,
    )
    .map(({ draftId, name, createdAt }) => {
      const row: MealRow = {
        id: draftId,
        draftId,
        name: name ?? t('app:nutrition.pending.unnamed'),
        time: formatTraineeTime(createdAt, timezone),
        statusLabel: t('app:nutrition.pending.status'),
        detail: t('app:nutrition.pending.notCounted'),
      };
      return { at: createdAt, row };
    });
  return [...logged, ...waiting].sort((a, b) => Date.parse(a.at) - Date.parse(b.at)).map(({ row }) => row);
}
