import type { PendingMeal } from '@/contracts/nutrition/readingProcedures';
import {
  formatTraineeDate,
  formatTraineeTime,
  type LocalDate,
  logicalTodayLocalDate,
} from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { committedMealId } from '../ledger/mealCommits';
import type { KeptPlate } from '../photos/plateFiles';
import type { PlatesByMeal } from '../photos/storedPlates';
import type { BackgroundMealJob } from '../underWay/inFlightMealRows';
import type { NutritionDayView } from './dayView';
import type { DishArt } from './dishArt';
import type { LoggedMealView } from './loggedMealView';
import type { MealFigures } from './mealFigures';
import { mealIllustration, mealPlates } from './mealPlates';
import type { DayClock } from './reportedLabel';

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

/** Drafts that are neither past their time nor meals already. What corrects a meal follows it to its new id. */
const liveDrafts = (
  drafts: readonly PendingMeal[],
  commits: ReadonlyMap<string, string>,
  now: number,
): PendingMeal[] =>
  drafts
    .filter(({ draftId, expiresAt }) => Date.parse(expiresAt) > now && !commits.has(draftId))
    .map((draft) => ({
      ...draft,
      replacementMealId: draft.replacementMealId && committedMealId(draft.replacementMealId, commits),
    }));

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

interface DayRowsOptions extends DayDrafts, DayClock {
  /** The meals that were handed in from here, and the days that they were told for. */
  told?: readonly Pick<BackgroundMealJob, 'status' | 'localDate' | 'submittedAt'>[];
  kept?: PlatesByMeal;
}

/** Between the handing in of a meal and its draft. */
const MOST_APART_MS = 120_000;

/**
 * The day that a draft is for. The service tells only when it was made: one that was told here for another day is known by
 * that.
 */
function dayOfDraft(
  { createdAt }: PendingMeal,
  madeOn: LocalDate,
  told: NonNullable<DayRowsOptions['told']> = [],
): LocalDate {
  const apart = ({ submittedAt }: { submittedAt: number }) => Math.abs(Date.parse(createdAt) - submittedAt);
  const [nearest] = told
    .filter((one) => one.status === 'needs_review' && apart(one) < MOST_APART_MS)
    .sort((one, other) => apart(one) - apart(other));
  return nearest?.localDate ?? madeOn;
}

/**
 * The meals of a day and the drafts that wait for a look, in the order of their times. What still waits of an earlier day
 * stands in today as well, where one looks.
 */
export function dayMealRows(
  { meals, localDate, isToday }: NutritionDayView,
  { drafts, commits, now, told, timezone, dayStartHour, kept }: DayRowsOptions,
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
    .filter(({ replacementMealId }) => !replacementMealId)
    .map((draft) => {
      const madeOn = logicalTodayLocalDate(timezone, dayStartHour, new Date(draft.createdAt));
      return { ...draft, madeOn, day: dayOfDraft(draft, madeOn, told) };
    })
    .filter(({ day }) => day === localDate || (isToday && day < localDate))
    .map(({ draftId, name, createdAt, madeOn, day }) => {
      const note = t('app:nutrition.pending.notCounted');
      const row: MealRow = {
        id: draftId,
        draftId,
        name: name ?? t('app:nutrition.pending.unnamed'),
        ...(madeOn === localDate && day === localDate && { time: formatTraineeTime(createdAt, timezone) }),
        statusLabel: t('app:nutrition.pending.status'),
        detail: day === localDate ? note : `${formatTraineeDate(day)} · ${note}`,
      };
      return { at: createdAt, row };
    });
  return [...logged, ...waiting].sort((a, b) => Date.parse(a.at) - Date.parse(b.at)).map(({ row }) => row);
}
