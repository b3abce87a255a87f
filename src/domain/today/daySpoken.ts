/*
 * Turns numbers into phrases by handing each text a formatted amount to say and, beside it, a
 * plain number as the count that its wording can follow. Calories are rounded for that count,
 * since they may be fractions.
 */
import { fmt, formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';

// A day's figures for screen readers, with their words.

const kcalSpoken = (kcal: number): string =>
  t('common:values.kcalSpoken', { amount: fmt(kcal), count: Math.round(kcal) });

/**
 * A target of null, undefined or 0 leaves only the amount. Otherwise the unit is said once, with
 * the target.
 */
export const caloriesSpoken = (kcal: number, target?: number | null): string =>
  target ? t('common:values.outOf', { done: fmt(kcal), total: kcalSpoken(target) }) : kcalSpoken(kcal);

export const stepsSpoken = (count: number): string =>
  t('today:dashboard.stepsSpoken', { amount: formatNumber(count), count });

export const trainingSpoken = (done: number, total: number): string =>
  t('pages:workouts.weekDoneCount', { done: formatNumber(done), total: formatNumber(total), count: done });

export const kcalLeftSpoken = (kcal: number): string =>
  t('today:suggestions.leftSpoken', { kcal: kcalSpoken(kcal), count: Math.round(kcal) });
