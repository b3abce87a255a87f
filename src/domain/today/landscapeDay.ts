/*
 * Gathers the day's nutrition, training, steps and health store workouts into the one object that
 * today's page shows. Planned workouts and extras are joined into one list first, and the training
 * metric is counted from that list, so the figure and the rows agree. Anything unknown stays null
 * all the way through, which keeps it apart from a real zero.
 */
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import type { Training } from '@/contracts/training/records';
import { type DayAmount, dayAmount } from '@/domain/meals/day/dayEvidence';
import { freeDayTitle } from '@/domain/program/week/restDay';
import type { HealthWorkoutRow } from '@/domain/walks/healthStore';
import { type DeviceSteps, NO_DEVICE_STEPS } from '@/domain/walks/useDeviceSteps';
import { formatCompactNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { caloriesSpoken, stepsSpoken, trainingSpoken } from './daySpoken';
import { todayHealthExtras } from './health/healthExtras';
import { healthExtraRow } from './health/healthRow';
import { buildTodayWorkouts, knownToday, type TodayWorkoutRow } from './todayWorkouts';

export interface StepsStanding {
  reported: number | null;
  goal: number | null;
  /** The phone doesn't tell its steps any more. */
  connectionLost: boolean;
}

/** The phone's own count goes before the one that the service knows. */
export const resolveStepsStanding = (
  steps: DailyLedger['steps'] | undefined,
  device: DeviceSteps,
): StepsStanding => ({
  reported: device.steps ?? steps?.reported ?? null,
  goal: steps?.goal ?? null,
  connectionLost: device.grantLapsed && device.steps === null,
});

export interface LandscapeMetric {
  label: string;
  /** Null while it isn't known. */
  value: string | null;
  spoken: string | null;
  /** Nothing to be done about it today. */
  quiet?: boolean;
}

/** The day as today's page spreads it out. */
export interface LandscapeDay {
  metrics: Record<'nutrition' | 'training' | 'steps', LandscapeMetric>;
  /**
   * Those of the training data come first, then the extras of the health store.
   */
  workouts: readonly TodayWorkoutRow[];
  /** `isPartial` while a meal doesn't tell its energy: then nobody knows what is left. */
  calories: { value: number; target: number | null; isPartial: boolean } | null;
  /**
   * Null while neither the phone nor the service gives a count; a count of 0 is kept.
   */
  steps: { count: number; goal: number | null } | null;
  stepsLost: boolean;
}

/**
 * Spread into a metric beside its label, so that value and spoken text are missing together.
 */
const UNKNOWN = { value: null, spoken: null };

/** Null as long as no meal tells its energy. */
function eatenCalories(nutrition: DailyLedger | undefined): DayAmount {
  // A ledger that is missing or unavailable must not read as zero eaten.
  if (!nutrition || nutrition.availability === 'unavailable') return { amount: null, isPartial: true };
  // A loaded day without meals is a certain 0. With meals, the amount depends on which of them
  // tell their energy.
  return nutrition.meals.length === 0 ? { amount: 0, isPartial: false } : dayAmount(nutrition, 'kcal');
}

function trainingMetric(
  training: Training | undefined,
  workouts: readonly TodayWorkoutRow[],
): Omit<LandscapeMetric, 'label'> {
  const today = knownToday(training);
  if (!today || !training) return UNKNOWN;
  // Extras of the health store count here too, so a rest day with one of them reads 1/1 and isn't
  // quiet.
  const total = workouts.length;
  if (total === 0) {
    // Only a day of rest gets its own title; other days without a row share one text.
    const idle = today.state === 'rest' ? freeDayTitle(training) : t('today:landscape.noWorkout');
    return { value: idle, spoken: idle, quiet: true };
  }
  // Just for a single workout: 1/1 would hide that it was cut short. Beside others, a partial one
  // counts as done.
  if (total === 1 && workouts[0]?.state === 'completed_partial') {
    return { value: t('today:workouts.partialShort'), spoken: t('today:workouts.completedPartial') };
  }
  // Extras arrive as completed, so they raise both numbers: one planned workout and one extra make
  // 1/2.
  const done = workouts.filter(({ state }) => state === 'completed' || state === 'completed_partial').length;
  return { value: `${done}/${total}`, spoken: trainingSpoken(done, total) };
}

interface LandscapeSources {
  nutrition: DailyLedger | undefined;
  training: Training | undefined;
  deviceSteps?: DeviceSteps;
  healthExtras?: readonly HealthWorkoutRow[];
  timeZone: string;
  now: Date;
}

export function buildLandscapeDay({
  nutrition,
  training,
  deviceSteps = NO_DEVICE_STEPS,
  healthExtras = [],
  timeZone,
  now,
}: LandscapeSources): LandscapeDay {
  // Without training data the list is empty even if the health store has workouts, because extras
  // are picked by the training's own day.
  const workouts = [
    ...(training ? buildTodayWorkouts(training) : []),
    ...todayHealthExtras(healthExtras, training, timeZone, now).map(healthExtraRow),
  ];
  const { amount: eaten, isPartial } = eatenCalories(nutrition);
  // `||` is meant to catch 0 as well: a target of 0 becomes null, and the ratio then shows only
  // what was eaten.
  const target = nutrition?.targets?.kcal || null;
  // Steps can be known without a ledger, from the phone alone; the goal comes only from the
  // ledger.
  const { reported, goal, connectionLost } = resolveStepsStanding(nutrition?.steps, deviceSteps);
  return {
    metrics: {
      nutrition: {
        label: t('today:dashboard.nutrition'),
        ...(eaten === null
          ? UNKNOWN
          : {
              value: ratioText(eaten, target),
              spoken: caloriesSpoken(eaten, target),
            }),
      },
      training: { label: t('today:dashboard.training'), ...trainingMetric(training, workouts) },
      steps: {
        label: t('today:dashboard.stepsChip'),
        ...(reported === null
          ? UNKNOWN
          : { value: formatCompactNumber(reported), spoken: stepsSpoken(reported) }),
      },
    },
    workouts,
    calories: eaten === null ? null : { value: eaten, target, isPartial },
    steps: reported === null ? null : { count: reported, goal },
    stepsLost: connectionLost,
  };
}

/** "1.2K/2.0K" */
export const ratioText = (done: number, target: number | null): string =>
  formatCompactNumber(done) + (target ? `/${formatCompactNumber(target)}` : '');
