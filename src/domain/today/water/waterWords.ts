import { t } from '@/session/i18n/t';

export const WATER_CUP_ML = 250;
/** What is drunk at a time, in millilitres. */
export const WATER_PRESETS = [150, 250, 500, 800, 1000] as const;

/** Without idle zeros. */
const upTo = (fractionDigits: number, value: number): string => String(Number(value.toFixed(fractionDigits)));

/** "1.5" */
export const waterCups = (ml: number): string => upTo(1, ml / WATER_CUP_ML);

/** "1.25" */
export const waterLitres = (ml: number): string => upTo(2, ml / 1000);

/** Null without a target. */
export const waterGoalCups = (targetMl: number | null | undefined): number | null =>
  targetMl ? Math.max(1, Math.round(targetMl / WATER_CUP_ML)) : null;

/** "3/8", with the word for cups. */
export function waterProgressReading(
  totalMl: number,
  targetMl: number | null | undefined,
): { value: string; unit: string } {
  const cups = waterCups(totalMl);
  const goal = waterGoalCups(targetMl);
  const value = goal === null ? cups : `${cups}/${waterCups(goal * WATER_CUP_ML)}`;
  const unit =
    cups === '1' ? t('app:mealDiscovery.recipe.units.cup') : t('app:mealDiscovery.recipe.units.cup_plural');
  return { value, unit };
}

export function waterProgressLabel(totalMl: number, targetMl: number | null | undefined): string {
  const { value, unit } = waterProgressReading(totalMl, targetMl);
  return `${value} ${unit}`;
}

/** "3 out of 8 cups", for screen readers. */
export function waterSpoken(ml: number, targetMl?: number | null): string {
  const cups = (count: number) =>
    t('today:water.cupsSpoken', { amount: waterCups(count * WATER_CUP_ML), count });
  const goal = waterGoalCups(targetMl);
  return goal === null
    ? cups(Math.round((ml / WATER_CUP_ML) * 10) / 10)
    : t('common:values.outOf', { done: waterCups(ml), total: cups(goal) });
}

/** The amount after a key of the number pad; with `replace` the first digit begins anew. */
export function editWaterAmount(text: string, key: string, replace: boolean): string {
  if (key === 'backspace') return text.slice(0, -1);
  if (!/^\d$/.test(key)) return text;
  const edited = (replace ? key : text + key).replace(/^0+(?=\d)/, '');
  return edited.length <= 4 ? edited : text;
}
