import type { DailyLedger } from '@/contracts/nutrition/ledger';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import {
  gramsOf,
  NO_TARGET_KEPT_NOTE,
  NUTRIENT_UNKNOWN_VALUE,
  noReportsNote,
  PARTIAL_DAY_NOTE,
  reportsBasisNote,
  UNKNOWN_VALUE,
} from '../words/nutrientWords';
import { dayAmount, type NutrientEvidence } from './dayEvidence';

/** A line as it is drawn, and as it is read aloud. */
type CalorieLine = { drawn: string; spoken: string };

const sameLine = (text: string): CalorieLine => ({ drawn: text, spoken: text });

/** A day's energy, in words and as a bar. */
export type CalorieReading = {
  label: string;
  /** What was eaten, as far as it is known. */
  kcal: number | null;
  value: string;
  /** The whole reading as a sentence. */
  spoken: string;
  detail: string;
  /** `detail` says how far the target is, and not why that can't be said. */
  tellsDistance: boolean;
  /** What was eaten as a part of the target; more than 1 past it, 0 where there is nothing to compare. */
  ratio: number;
  /** The day's progress in a word. */
  ringLabel: string;
  targetValue?: string;
  hasTarget: boolean;
  targetSummary?: string;
};

/** How much is left, or how much it is over. A day that is over has nothing left to eat: it stayed below its target. */
function calorieDistance(target: number, eaten: number, isToday: boolean): CalorieLine {
  const count = Math.abs(target - eaten);
  const amount = formatNumber(count);
  if (eaten > target) {
    return {
      drawn: t('pages:nutrition.ofTargetOver', { over: amount }),
      spoken: t('pages:nutrition.ofTargetOverSpoken', { amount, count }),
    };
  }
  return isToday
    ? {
        drawn: t('pages:nutrition.ofTargetLeft', { left: amount }),
        spoken: t('pages:nutrition.ofTargetLeftSpoken', { amount, count }),
      }
    : {
        drawn: t('pages:nutrition.ofTargetUnder', { under: amount }),
        spoken: t('pages:nutrition.ofTargetUnderSpoken', { amount, count }),
      };
}

function calorieSpoken(
  label: string,
  value: string,
  target: number | null | undefined,
  line: CalorieLine,
): string {
  const reading =
    target && target > 0 ? t('common:values.outOf', { done: value, total: formatNumber(target) }) : value;
  return `${label}, ${reading}. ${line.spoken}`;
}

/** 100% is the exact target: neither side of it is rounded to it. */
function percentOf(eaten: number, target: number): string {
  const percent = (eaten / target) * 100;
  return `${eaten === target ? 100 : eaten < target ? Math.floor(percent) : Math.ceil(percent)}%`;
}

/** A day whose meals don't all tell their energy shows the sum of those that do, and says so. */
export function calorieReading(
  day: DailyLedger,
  { missing }: NutrientEvidence,
  hasMeals: boolean,
  isToday: boolean,
): CalorieReading {
  const { targets } = day;
  const target = targets && targets.kcal > 0 ? targets.kcal : null;
  const { amount, isPartial } = dayAmount(day, 'kcal');
  const eaten = amount ?? 0;
  const isFresh = !hasMeals && isToday && target !== null;

  const kcal = hasMeals ? amount : 0;
  const value = kcal === null ? NUTRIENT_UNKNOWN_VALUE : formatNumber(kcal);

  const tellsDistance = target !== null && !isPartial && (hasMeals || isFresh);
  const line = ((): CalorieLine => {
    if (tellsDistance) return calorieDistance(target, Math.round(eaten), isToday);
    if (!hasMeals && !isFresh) return sameLine(noReportsNote(isToday));
    if (target !== null) {
      return {
        drawn: t('pages:nutrition.ofTargetPartial', { target: formatNumber(target), note: PARTIAL_DAY_NOTE }),
        spoken: PARTIAL_DAY_NOTE,
      };
    }
    if (missing > 0) return sameLine(PARTIAL_DAY_NOTE);
    return sameLine(isToday ? reportsBasisNote(true) : NO_TARGET_KEPT_NOTE);
  })();

  const ringLabel = ((): string => {
    if (!hasMeals && !isFresh) return UNKNOWN_VALUE;
    if (target === null) return t('pages:nutrition.noTarget');
    return isPartial ? t('pages:nutrition.partial') : percentOf(eaten, target);
  })();

  const label = t('app:nutrition.summary.caloriesTotal');
  return {
    label,
    kcal,
    value,
    spoken: calorieSpoken(label, value, target, line),
    detail: line.drawn,
    tellsDistance,
    ratio: target !== null ? eaten / target : 0,
    ringLabel,
    hasTarget: target !== null,
    ...(targets &&
      target !== null && {
        targetValue: formatNumber(target),
        targetSummary: [
          t('common:values.kcalShort', { amount: formatNumber(target) }),
          ...(targets.proteinG > 0 ? [gramsOf(targets.proteinG, 'protein')] : []),
        ].join(' · '),
      }),
  };
}
