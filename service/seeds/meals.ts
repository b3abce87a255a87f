/*
 * Logs meals in a trainee's ledger, either the same three dishes on each past day or a few unusual
 * ones for today. A dish is a list of labels and grams; `itemOf` turns each into a meal item, and
 * the totals are summed from those items. `momentOf` turns an hour of a trainee's day into a
 * timestamp, and the seeds of workouts, talks and history use it as well.
 */
import { randomUUID } from 'node:crypto';
import type { MealItem } from '@/contracts/nutrition/ledger';
import { logicalDayOfKey, shiftDayKey } from '@/contracts/shared/logicalDay';
import { foodNamed } from '../areas/nutrition/foods';
import { logMeal } from '../areas/nutrition/ledger';
import { dishPhoto } from '../areas/nutrition/photos';
import { mealItemOf, readingItemOf, sumTotals } from '../areas/nutrition/portions';
import { clock } from '../clock';
import { todayOf, zoneOf } from '../days';
import type { Trainee } from '../trainee';

type Dish = {
  name: string;
  /** Foods and their grams; a count stands behind those that are counted. */
  items: [label: string, grams: number, count?: number][];
  /**
   * File name that `dishPhoto` reads; without it the meal is logged with no pictures.
   */
  picture?: string;
};

const BREAKFAST: Dish = {
  name: 'יוגורט, גרנולה ופירות',
  items: [
    ['יוגורט 3%', 250],
    ['גרנולה', 45],
    ['בננה', 80],
  ],
  picture: 'meal-yogurt-granola.webp',
};
const LUNCH: Dish = {
  name: 'חזה עוף, אורז וסלט',
  items: [
    ['חזה עוף', 160],
    ['אורז לבן', 200],
    ['סלט ירקות', 150],
    ['טחינה', 20],
  ],
  picture: 'meal-chicken-rice-salad.webp',
};
const DINNER: Dish = {
  name: 'חביתה, לחם מלא וירקות',
  items: [
    ['ביצה', 120, 2],
    ['לחם מלא', 60, 2],
    ['סלט ירקות', 150],
    ['גבינה צהובה 9%', 30, 2],
  ],
  picture: 'meal-discovery-home.webp',
};

/**
 * The label has to be one that `foodNamed` knows. Whether a count was given, not how large it is,
 * decides the last argument of `mealItemOf`.
 */
const itemOf = ([label, grams, count]: Dish['items'][number]): MealItem =>
  mealItemOf(
    readingItemOf({ label, food: foodNamed(label), grams, count }, randomUUID()),
    count !== undefined,
  );

const picturesOf = (picture?: string) => (picture ? [{ read: dishPhoto(picture) }] : undefined);

/** An hour of the trainee's clock on one of their days. */
export function momentOf(trainee: Trainee, localDate: string, hour: number): string {
  // Counts from the start of the logical day, not from midnight. If the day starts at 4, hour 8 is
  // four hours after `start`. An hour smaller than `dayStartHour` would fall before the day
  // begins.
  const { start } = logicalDayOfKey(localDate, zoneOf(trainee));
  return new Date(start.getTime() + (hour - trainee.account.dayStartHour) * 3_600_000).toISOString();
}

function eat(trainee: Trainee, localDate: string, hour: number, { name, items, picture }: Dish): void {
  const eaten = items.map(itemOf);
  const occurredAt = momentOf(trainee, localDate, hour);
  logMeal(
    trainee,
    localDate,
    { name, items: eaten, totals: sumTotals(eaten), occurredAt },
    picturesOf(picture),
  );
}

/** Three meals a day. On the day before yesterday nothing was told. */
export function addMealsOfDays(trainee: Trainee, days: readonly string[]): void {
  // Leaves one gap in the ledger, so that a past day without meals occurs too.
  const silent = shiftDayKey(todayOf(trainee), -2);
  for (const day of days) {
    if (day === silent) continue;
    eat(trainee, day, 8, BREAKFAST);
    eat(trainee, day, 13, LUNCH);
    eat(trainee, day, 20, DINNER);
  }
}

/** A plate from an hour ago, a recipe, and a meal that nothing is known of. */
export function addMealsOfToday(trainee: Trainee): void {
  const today = todayOf(trainee);
  // Taken from the clock, not from the hours of the day, so these meals always lie in the past.
  const ago = (hours: number) => new Date(clock.now().getTime() - hours * 3_600_000).toISOString();
  // Null means unknown, which differs from a meal of 0 kcal.
  const told = { kcal: null, proteinG: null, carbsG: null, fatG: null, fiberG: null };
  logMeal(trainee, today, {
    name: 'משהו קטן בדרך',
    items: [],
    totals: told,
    occurredAt: ago(5),
  });

  const salmon = itemOf(['סלמון', 170]);
  // Only the totals of the salmon are used. The recipe meal is logged without items, so its
  // numbers can't be summed from them.
  const { totals } = salmon;
  logMeal(trainee, today, {
    name: 'סלמון בתנור',
    items: [],
    totals: { ...totals, sugarG: undefined, sodiumMg: undefined },
    fromRecipe: true,
    occurredAt: ago(3),
  });

  // The spreads change items that are already worked out: the salad loses its grams but keeps the
  // totals of 120 g, and the tomatoes keep the values of the food they were looked up by under
  // another name.
  const [chicken, rice, tomatoes, salad] = [
    itemOf(['חזה עוף', 150]),
    itemOf(['אורז לבן', 180]),
    { ...itemOf(['עגבניות שרי', 36, 3]), name: 'עגבנייה' },
    { ...itemOf(['סלט ירקות', 120]), grams: null },
  ];
  const boxes: [MealItem, [number, number, number, number]][] = [
    [chicken, [250, 430, 610, 660]],
    [{ ...rice, invitesWeight: true }, [460, 225, 840, 490]],
    [tomatoes, [205, 250, 440, 450]],
    [salad, [500, 480, 900, 750]],
  ];
  // Each item points to plate 0, although two pictures are logged with the meal.
  const items = boxes.map(([item, box]): MealItem => ({ ...item, photo: { plate: 0, box } }));
  logMeal(trainee, today, { name: 'עוף, אורז וסלט', items, totals: sumTotals(items), occurredAt: ago(1) }, [
    { read: dishPhoto('meal-chicken-rice-salad.webp') },
    { read: dishPhoto('meal-discovery-home.webp') },
  ]);
}
