import type { TraineeActivityLevel } from '../intake/kyc';
import { type LogicalDayOptions, logicalDay } from '../shared/logicalDay';

// A phone counts steps by calendar days. A trainee's day that starts at another hour takes the steps of the calendar
// date that it is named after.

export const STEPS_GOAL_MIN = 2000;
export const STEPS_GOAL_MAX = 30_000;
/** No day's count can be higher. */
export const STEPS_DAILY_CEILING = 100_000;
export const STEPS_BACKFILL_MAX_DAYS = 90;
export const HEALTH_WORKOUTS_PER_SYNC_MAX = 30;

export const STEPS_TARGET_BY_ACTIVITY: Readonly<Record<TraineeActivityLevel, number>> = {
  sedentary: 7000,
  light: 8000,
  moderate: 10_000,
  very: 12_000,
  extra: 12_000,
};

export type DeviceStepsWindow = {
  startsAt: Date;
  /** Not part of the window any more. */
  endsAt: Date;
  localDate: string;
};

export type StepCountBand = 'sedentary' | 'low' | 'somewhat' | 'active' | 'highly';

export function stepsDay(now: Date, zone: LogicalDayOptions) {
  const { startsAt, endsAt, localDate } = stepsWindowAt(now, zone);
  return { dayKey: localDate, windowStart: startsAt, windowEnd: endsAt };
}

/** The current day's window, up to now. */
export function deviceStepsWindow(now: Date, zone: LogicalDayOptions): DeviceStepsWindow {
  const window = stepsWindowAt(now, zone);
  return now < window.endsAt ? { ...window, endsAt: now } : window;
}

/** The whole windows of the days before the current one, oldest first. */
export function deviceStepsWindows(now: Date, zone: LogicalDayOptions, days: number): DeviceStepsWindow[] {
  const wanted = Math.min(STEPS_BACKFILL_MAX_DAYS, Math.trunc(days));
  const windows: DeviceStepsWindow[] = [];
  let { startsAt } = stepsWindowAt(now, zone);
  while (windows.length < wanted) {
    const window = stepsWindowAt(justBefore(startsAt), zone);
    windows.push(window);
    startsAt = window.startsAt;
  }
  return windows.reverse();
}

export const stepsTargetForActivity = (level: TraineeActivityLevel | null | undefined) =>
  level ? STEPS_TARGET_BY_ACTIVITY[level] : null;

export function stepCountBand(steps: number): StepCountBand {
  if (steps < 5000) return 'sedentary';
  if (steps < 7500) return 'low';
  if (steps < 10_000) return 'somewhat';
  if (steps < 12_500) return 'active';
  return 'highly';
}

function stepsWindowAt(instant: Date, zone: LogicalDayOptions): DeviceStepsWindow {
  const localDate = logicalDay(instant, zone).dayKey;
  let date = calendarDay(instant, zone);
  // Between midnight and the hour at which the trainee's day starts.
  if (date.dayKey !== localDate) date = calendarDay(justBefore(date.start), zone);
  return { startsAt: date.start, endsAt: date.end, localDate };
}

const calendarDay = (instant: Date, { timeZone }: LogicalDayOptions) =>
  logicalDay(instant, { timeZone, dayStartHour: 0 });

const justBefore = (instant: Date) => new Date(instant.getTime() - 1);
