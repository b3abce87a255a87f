/*
 * Checks the view of a single meal from end to end: the values and pictures that
 * `loggedMealFromLedger` passes on, the photos that `mealPlates` picks, the words for when it was
 * eaten, and the line read aloud. The meals come from sample builders with a few fields changed,
 * and `DAY` supplies the day where a test needs one.
 */
import { sampleLedger, sampleMeal, sampleMealItem } from '@/testing/sampleMeals';
import { dishArtFor } from './dishArt';
import { macroFigures, macroLabel } from './mealFigures';
import { mealPlates } from './mealPlates';
import { loggedMealFromLedger } from './mealView';
import { mealReportedLabel } from './reportedLabel';

const CLOCK = { timezone: 'Asia/Jerusalem', dayStartHour: 4 };
const DAY = { ...CLOCK, localDate: '2026-03-01', today: '2026-03-01', ledger: sampleLedger() };
/**
 * Fiber stays known on purpose: it is shown, yet doesn't keep the note about unknown values away,
 * which goes by energy and the three macros alone.
 */
const NOTHING = { kcal: null, proteinG: null, carbsG: null, fatG: null, fiberG: 3 };

test('a meal tells its hour and its part of the day; what it does not know is left out', () => {
  const view = loggedMealFromLedger(sampleMeal({ items: [sampleMealItem({ grams: null })] }), DAY);
  // Carbs of 0 must come through, because a zero is a known value and only null or undefined is
  // left out.
  expect(view).toMatchObject({ time: '12:30', calories: 248, carbs: 0, coachingEligible: true });
  expect(view.insightFallback).toContain('12%');
  expect(view.items[0]).not.toHaveProperty('grams');
  expect(loggedMealFromLedger(sampleMeal({ totals: NOTHING }))).toMatchObject({
    detail: 'הערכים של הארוחה לא ידועים',
    fiber: 3,
    insightFallback: null,
  });
});

test('a picture that only illustrates is no photo of the meal', () => {
  const generic = loggedMealFromLedger(sampleMeal({ imageKind: 'generic' }));
  expect(generic).toMatchObject({ imageUrl: null, imageIsGeneric: true });
  expect(mealPlates(generic)).toEqual([]);
  const own = loggedMealFromLedger(sampleMeal());
  expect(mealPlates(own)).toEqual([{ uri: 'https://photos.example/meal.jpg' }]);
  // Photos kept on the device under the meal's id win over the service's address.
  expect(mealPlates(own, { [own.id]: [{ uri: 'file:///kept.jpg' }] })).toEqual([{ uri: 'file:///kept.jpg' }]);
});

// Names are matched from their beginning and by whole words, after any vessel word is dropped. So
// a salad with chicken is drawn as a salad, the plural of salad fits nothing, and a plate alone
// leaves no words to match. The comma turns into a space and doesn't get in the way.
test.each([
  ['קערת סלט ירוק', 'meal-discovery/salad.webp'],
  ['סלט עוף', 'meal-discovery/salad.webp'],
  ['חזה עוף, בגריל', 'meal-chicken-rice-salad.webp'],
  ['סלטים', null],
  ['צלחת', null],
])('"%s" is drawn as %s', (name, art) => {
  expect(dishArtFor(name)).toBe(art);
  const recipe = { name, fromRecipe: true };
  expect(loggedMealFromLedger(sampleMeal(recipe)).dishArt ?? null).toBe(art);
  // The same name gets no picture once the meal isn't from a recipe.
  expect(loggedMealFromLedger(sampleMeal({ ...recipe, fromRecipe: false }))).not.toHaveProperty('dishArt');
});

test('a meal from after midnight names its day; one that was told late for a day names when', () => {
  const at = (moment: string, localDate: string) => mealReportedLabel(moment, CLOCK, localDate, '2026-12-20');
  expect(at('2026-12-17T11:40:00Z', '2026-12-17')).toBe('17 בדצמ׳, 13:40');
  // 23:30 UTC is 01:30 on the 18th in Jerusalem, before four, so the meal still belongs to the
  // 17th and names it.
  expect(at('2026-12-17T23:30:00Z', '2026-12-17')).toBe('17 בדצמ׳ בלילה, 01:30');
  // 16:00 on the 18th is no night hour of the 17th, so the label names the 18th itself.
  expect(at('2026-12-18T14:00:00Z', '2026-12-17')).toBe('18 בדצמ׳, 16:00');
  // The year is told because it differs from that of today, 2026.
  expect(at('2025-12-17T11:40:00Z', '2025-12-17')).toBe('17 בדצמ׳ 2025, 13:40');
});

test('a row is read aloud with what is known of it', () => {
  expect(macroFigures({ protein: 0, fat: 2.5 })).toEqual([
    { id: 'protein', amount: 0 },
    { id: 'fat', amount: 3 },
  ]);
  expect(macroLabel({ time: '12:30', calories: 512.4, protein: 30.2, carbs: 55.5, fat: 12 })).toBe(
    '12:30 · 512 קלוריות · חלבון 30 · פחמימות 56 · שומן 12',
  );
  expect(macroLabel({ calories: 1 })).toBe('קלוריה אחת');
});
