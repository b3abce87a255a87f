/*
 * Builds the words, the ratio and the button for the one figure that the day puts first. A table
 * leads from the focus key to a builder, which reads its own part of the input and returns a null
 * value when that part is missing. buildTodayFocusHero then looks at the null and the loading
 * state together, and decides between loading, unknown and failed. The builders themselves know
 * nothing of loading.
 */
import { PARTIAL_DAY_NOTE } from '@/domain/meals/words/nutrientWords';
import { joinHebrew } from '@/domain/words/joinHebrew';
import { fmt, formatCompactNumber, formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';
import { caloriesSpoken, stepsSpoken } from '../daySpoken';
import { type LandscapeDay, ratioText } from '../landscapeDay';
import { WATER_CUP_ML, waterGoalCups, waterProgressReading, waterSpoken } from '../water/waterWords';
import type { TodayFocusKey } from './pickFocus';

export type TodayGoal = 'water' | 'food' | 'training' | 'steps';

export interface TodayFocusHeroInput {
  water: { totalMl: number; targetMl: number | null } | null;
  calories: LandscapeDay['calories'];
  steps: LandscapeDay['steps'];
  /** The goals that were reached today. */
  met: readonly TodayGoal[];
  /** The workout that waits, or runs. */
  workout: { title: string; detail: string; running: boolean } | null;
}

export interface TodayFocusAction {
  kind: 'water' | 'meal' | 'start' | 'resume' | 'walk' | 'retry';
  label: string;
  spoken: string;
}

/** The day's most important figure in words. */
export interface TodayFocusHeroView {
  label: string;
  /**
   * Null when there is no figure to show; for water, nutrition and steps that is what makes
   * buildTodayFocusHero look at the loading state.
   */
  value: string | null;
  unit?: string;
  line?: string;
  /** From 0 to 1; null where there is no goal. */
  ratio: number | null;
  spoken: string;
  action?: TodayFocusAction;
}

/**
 * Leaves out null, undefined and empty parts, so that a missing line doesn't leave a stray comma.
 */
const spokenParts = (...parts: (string | null | undefined)[]): string => parts.filter(Boolean).join(', ');

/**
 * A goal of null or 0 gives null, which also avoids dividing by zero. Going past the goal stays at
 * 1: 2500 of 2000 is 1, not 1.25.
 */
const share = (done: number, goal: number | null): number | null =>
  goal ? Math.min(1, Math.max(0, done / goal)) : null;

/** What is left of a goal, or that it is reached. */
function leftLine(left: number, whatIsLeft: (left: number) => string): string {
  // Rounds up, so that a remainder of 0.4 is told as 1 and not as 0 while the goal is still open.
  return left > 0 ? whatIsLeft(Math.ceil(left)) : t('today:focus.goalMet');
}

function waterHero({ water }: TodayFocusHeroInput): TodayFocusHeroView {
  const label = t('today:water.label');
  const action = {
    kind: 'water',
    label: t('app:mealDiscovery.recipe.units.cup'),
    spoken: t('today:focus.addCupLabel'),
  } as const;
  if (!water) return { label, value: null, ratio: null, spoken: label, action };
  const { totalMl, targetMl } = water;
  const goalCups = waterGoalCups(targetMl);
  // Millilitres decide whether the goal is reached, and cups only word the rest. With 1900 of 2000
  // ml, 8 - 7.6 = 0.4 rounds up to 1. With 2000 of 2100 ml the goal reads as 8 cups and 8 - 8 = 0,
  // so the minimum of 1 keeps it from saying that no cups are left.
  const line =
    goalCups && targetMl
      ? leftLine(targetMl - totalMl, () =>
          t('today:focus.cupsLeft', { count: Math.max(1, Math.ceil(goalCups - totalMl / WATER_CUP_ML)) }),
        )
      : undefined;
  return {
    label,
    ...waterProgressReading(totalMl, targetMl),
    line,
    ratio: share(totalMl, targetMl),
    spoken: spokenParts(label, waterSpoken(totalMl, targetMl), line),
    action,
  };
}

function nutritionHero({ calories }: TodayFocusHeroInput): TodayFocusHeroView {
  const label = t('today:dashboard.nutrition');
  const photograph = t('app:nutrition.capture.photographMeal');
  const common = {
    label,
    unit: t('common:nutrients.calories'),
    action: { kind: 'meal', label: photograph, spoken: photograph } as const,
  };
  if (!calories) return { ...common, value: null, ratio: null, spoken: label };
  const { value, target, isPartial } = calories;
  // When the day's sum is partial, a note stands in for the number left. Once the sum reaches the
  // target, leftLine says so without calling this, partial or not.
  const leftOver = (left: number) =>
    isPartial ? PARTIAL_DAY_NOTE : t('today:focus.kcalLeft', { amount: fmt(left), count: left });
  // The sum is rounded before it is subtracted: 1999.6 of 2000 counts as reached and doesn't leave
  // one calorie over. The ratio below still uses the exact value.
  const line = target ? leftLine(target - Math.round(value), leftOver) : undefined;
  return {
    ...common,
    value: ratioText(value, target),
    line,
    ratio: share(value, target),
    spoken: spokenParts(label, caloriesSpoken(value, target), line),
  };
}

function trainingHero({ workout }: TodayFocusHeroInput): TodayFocusHeroView {
  const label = t('today:focus.trainingLabel');
  // No action here, and buildTodayFocusHero passes this on unchanged, because training isn't among
  // FIGURES.
  if (!workout) return { label, value: null, ratio: null, spoken: label };
  const { title, running } = workout;
  const line = running ? workout.detail : undefined;
  const press = running ? t('today:invitation.continue') : t('today:focus.startWorkout');
  return {
    label,
    value: title,
    line,
    ratio: null,
    spoken: spokenParts(label, title, line),
    action: { kind: running ? 'resume' : 'start', label: press, spoken: spokenParts(press, title) },
  };
}

function stepsHero({ steps }: TodayFocusHeroInput): TodayFocusHeroView {
  const label = t('today:dashboard.stepsChip');
  const walk = t('today:focus.walk');
  const action = { kind: 'walk', label: walk, spoken: walk } as const;
  if (!steps) return { label, value: null, ratio: null, spoken: label, action };
  const { count, goal } = steps;
  const value = formatCompactNumber(count);
  if (!goal) return { label, value, ratio: null, spoken: spokenParts(label, stepsSpoken(count)), action };
  // The same line is made twice from one remainder, short for the screen and in full for screen
  // readers. With 7,512 of 10,000 that is 2.5K and 2,488.
  const stepsLeft = (format: (left: number) => string) =>
    leftLine(goal - count, (left) => t('today:focus.stepsLeft', { amount: format(left), count: left }));
  const outOf = t('common:values.outOf', { done: formatNumber(count), total: stepsSpoken(goal) });
  return {
    label,
    value,
    unit: t('today:focus.ofGoal', { amount: formatCompactNumber(goal) }),
    line: stepsLeft(formatCompactNumber),
    ratio: share(count, goal),
    spoken: spokenParts(label, outOf, stepsLeft(formatNumber)),
    action,
  };
}

const GOAL_NAMES: Record<TodayGoal, TextKey> = {
  water: 'today:water.label',
  food: 'today:dashboard.nutrition',
  training: 'today:dashboard.training',
  steps: 'today:dashboard.stepsChip',
};

function doneHero({ met }: TodayFocusHeroInput): TodayFocusHeroView {
  const label = t('common:tabs.today');
  const value = t('today:focus.doneValue');
  const line =
    met.length > 0
      ? t('today:focus.doneLine', { list: joinHebrew(met.map((goal) => t(GOAL_NAMES[goal]))) })
      : undefined;
  return { label, value, line, ratio: 1, spoken: spokenParts(label, value, line) };
}

/**
 * The Record type demands a builder for every focus key, so a new key won't compile until it has
 * one here.
 */
const HEROES: Record<TodayFocusKey, (input: TodayFocusHeroInput) => TodayFocusHeroView> = {
  water: waterHero,
  nutrition: nutritionHero,
  training: trainingHero,
  steps: stepsHero,
  done: doneHero,
};

/** Whether the figure is on its way, couldn't be read, or is all that is known. */
export type FigureState = 'pending' | 'failed' | 'read';

const FIGURES: readonly TodayFocusKey[] = ['water', 'nutrition', 'steps'];

export function buildTodayFocusHero(
  key: TodayFocusKey,
  input: TodayFocusHeroInput,
  state: FigureState = 'read',
): TodayFocusHeroView {
  const hero = HEROES[key](input);
  // A value that is there wins over the state, so a figure already known stays in view while it
  // loads again or after a failure. Training and 'done' never get the words for loading, unknown
  // or failed.
  if (hero.value !== null || !FIGURES.includes(key)) return hero;
  const { label } = hero;
  if (state === 'pending') return { ...hero, spoken: spokenParts(label, t('ui:queryState.loading')) };
  // Read, but with nothing in it: the figure is told as unknown. The unit goes, since nutrition
  // sets one even without a value, and the action stays, so that something can still be logged.
  if (state === 'read')
    return {
      ...hero,
      unit: undefined,
      value: t('common:unknown'),
      spoken: spokenParts(label, t('common:unknown')),
    };
  // Only 'failed' is left at this point. The hero is built anew and not spread, so that retrying
  // takes the place of the usual action.
  const line = t('ui:queryState.errorTitle');
  const retry = t('common:actions.retry');
  return {
    label,
    value: null,
    line,
    ratio: null,
    spoken: spokenParts(label, line),
    action: { kind: 'retry', label: retry, spoken: spokenParts(retry, label) },
  };
}
