/*
 * Picks the known macros of a meal in whole grams, and words them together with its hour and
 * energy as one spoken line. `macroLabel` builds on `macroFigures` and `kcalSpoken`, so the spoken
 * numbers are rounded as they are there.
 */
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { macroSpoken } from '../words/nutrientWords';

type Macros = { protein?: number; carbs?: number; fat?: number };
export type MealFigures = Macros & { time?: string; detail?: string; calories?: number };

export type MacroFigure = { id: keyof Macros; amount: number };

const MACROS = ['protein', 'carbs', 'fat'] as const;

/** The macros that are known, in whole grams. */
export const macroFigures = (values: Macros): MacroFigure[] =>
  MACROS.flatMap((id) => {
    const amount = values[id];
    // Only undefined means unknown, so a known 0 stays a figure. The empty array makes `flatMap`
    // skip the macro.
    return amount === undefined ? [] : { id, amount: Math.round(amount) };
  });

/** "1 calorie", "512 calories". */
export function kcalSpoken(kcal: number): string {
  // Rounded before the text is chosen, so that the wording fits the number told: 1.4 is told as 1.
  const count = Math.round(kcal);
  return t('common:values.kcalSpoken', { count, amount: formatNumber(count) });
}

/** A meal's row for screen readers: its hour, its energy, its macros. */
export function macroLabel({ time, detail, calories, ...macros }: MealFigures): string {
  const figures = macroFigures(macros).map(({ id, amount }) => macroSpoken(amount, id));
  // `detail` steps in when no macro is known, even beside known calories.
  return [
    time,
    calories === undefined ? undefined : kcalSpoken(calories),
    ...(figures.length > 0 ? figures : [detail]),
  ]
    .filter(Boolean)
    .join(' · ');
}
