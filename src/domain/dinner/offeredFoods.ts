import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import { exclusionLabel } from '@/domain/intake/foodOptions';
import { t } from '@/session/i18n/t';

/** The words by which somebody has told that they don't eat a food; its own name is one for each. */
const RULED_OUT_BY: Record<string, RegExp> = {
  ביצים: /ביצ|טבעונ|מהחי/,
  'קוטג׳': /קוטג|גבינ|חלב(?!ו)|לקטוז|טבעונ|מהחי/,
  'גבינה צהובה': /גבינ|חלב(?!ו)|לקטוז|טבעונ|מהחי/,
  יוגורט: /חלב(?!ו)|לקטוז|טבעונ|מהחי/,
  טונה: /דג(?!נ)|טבעונ|מהחי|צמחונ/,
  עוף: /בשר(?! בקר)|טבעונ|מהחי|צמחונ/,
  לחם: /גלוטן|צליאק/,
  פסטה: /גלוטן|צליאק/,
  עגבנייה: /עגבני|ירקות/,
  מלפפון: /ירקות/,
  חומוס: /קטני/,
  עדשים: /קטני/,
  שעועית: /קטני/,
  טופו: /סויה/,
  טחינה: /שומשום/,
};

/** What is offered in the place of foods that aren't eaten. */
const INSTEAD = ['חומוס', 'טופו', 'עדשים', 'שעועית', 'טחינה', 'קינואה', 'תפוחי אדמה', 'בטטה'];

/** As many of the foods as there are, without those that the trainee doesn't eat. */
export function offeredFoods(foods: readonly string[], notEaten: readonly string[]): string[] {
  const isEaten = (food: string) =>
    !notEaten.some((told) => told.includes(food) || RULED_OUT_BY[food]?.test(told));
  const eaten = foods.filter(isEaten);
  const others = eaten.length < foods.length ? INSTEAD.filter(isEaten) : [];
  return [...eaten, ...others].slice(0, foods.length);
}

type Preference = { kind: string; labelHe: string };

/** Everything that a trainee has told not to eat, in the words that they read. */
export const notEatenBy = (
  answers: TraineeKycAnswers | undefined,
  preferences: readonly Preference[] = [],
): string[] => [
  ...(answers?.n01?.exclusions ?? []).map(exclusionLabel),
  ...(answers?.n01?.removedFoods ?? []).map((key) => t(`app:foods.${key}`)),
  ...(answers?.n01?.customExclusions ?? []),
  ...preferences.filter(({ kind }) => kind !== 'like').map(({ labelHe }) => labelHe),
];
