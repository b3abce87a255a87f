import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { Journey } from '@/contracts/journey/journey';
import type { Progress } from '@/contracts/journey/progress';
import { deviceToday, type LocalDate } from '@/session/days/dates';
import type { ProgressEntrySeeds } from './bodyEntries';
import { daysBetween } from './labels';

/** A smaller change is a glass of water. */
const WEIGHT_CHANGE_FLOOR_KG = 0.5;

/** What moved between two weigh-ins, and what the trainee did meanwhile, as far as that is known. */
export interface WeightChange {
  direction: 'up' | 'down';
  fromKg: number;
  toKg: number;
  /** Its size, to a tenth. */
  kg: number;
  gapDays: number;
  span: 'close' | 'near' | 'far';
  /** Towards the trainee's goal, away from it, or neither. */
  tone: 'progress' | 'counter' | 'steady';
  /** Days with food in the diary, and those over the calorie target. */
  intake?: { logged: number; over: number } | null;
  /** Workouts, and how many the weekly target makes of that time. */
  training?: { done: number; planned: number | null } | null;
}

export function spanOf(gapDays: number): WeightChange['span'] {
  if (gapDays <= 3) return 'close';
  return gapDays <= 10 ? 'near' : 'far';
}

function toneOf(direction: WeightChange['direction'], goal: TraineeBootstrap['goal']): WeightChange['tone'] {
  const wanted = { fat_loss: 'down', gain: 'up', maintain: null }[goal ?? 'maintain'];
  if (wanted === null) return 'steady';
  return direction === wanted ? 'progress' : 'counter';
}

interface WeighIn {
  localDate: LocalDate;
  valueKg: number;
}

/** Null for a first weigh-in, and for a small change. */
export function weightChangeOf(
  previous: ProgressEntrySeeds['weight'],
  { localDate, valueKg }: WeighIn,
  goal: TraineeBootstrap['goal'],
): WeightChange | null {
  if (!previous) return null;
  const delta = valueKg - previous.value;
  const kg = Math.abs(Math.round(10 * delta)) / 10;
  if (kg < WEIGHT_CHANGE_FLOOR_KG) return null;
  const direction = delta < 0 ? 'down' : 'up';
  const gapDays = daysBetween(previous.localDate, localDate);
  return {
    direction,
    fromKg: previous.value,
    toKg: valueKg,
    kg,
    gapDays,
    span: spanOf(gapDays),
    tone: toneOf(direction, goal),
  };
}

/** The days after the earlier weigh-in, up to that of the later one. */
const since = <Day extends { localDate: LocalDate }>(
  days: readonly Day[],
  from: LocalDate,
  to: LocalDate,
): Day[] => days.filter(({ localDate }) => localDate > from && localDate <= to);

/** Null where less than half of the days were logged: they would tell nothing of the rest. */
function intakeSince(
  { days, kcalTarget }: Progress['intake'],
  from: LocalDate,
  to: LocalDate,
  gapDays: number,
): WeightChange['intake'] {
  if (!kcalTarget || gapDays <= 0) return null;
  const eaten = since(days, from, to).flatMap(({ kcal }) => kcal ?? []);
  if (eaten.length < gapDays / 2) return null;
  return { logged: eaten.length, over: eaten.filter((kcal) => kcal > kcalTarget).length };
}

function trainingSince(
  days: Journey['days'],
  weeklyTarget: number | null | undefined,
  from: LocalDate,
  to: LocalDate,
  gapDays: number,
): NonNullable<WeightChange['training']> {
  const done = since(days, from, to).reduce((sum, { sessions }) => sum + sessions, 0);
  const planned = Math.round(((weeklyTarget ?? 0) * Math.max(0, gapDays)) / 7);
  return { done, planned: planned || null };
}

interface MomentFacts {
  bootstrap: TraineeBootstrap | undefined;
  journey: Journey | undefined;
  progress: Progress | undefined;
  seeds: ProgressEntrySeeds;
}

/** What there is to say about a new weigh-in; null when it is best just saved. */
export function weightMomentOf(
  { bootstrap, journey, progress, seeds: { weight } }: MomentFacts,
  weighIn: WeighIn,
): WeightChange | null {
  const change = weightChangeOf(weight, weighIn, bootstrap?.goal ?? null);
  if (!weight || !change) return null;
  const { gapDays } = change;
  return {
    ...change,
    intake: progress ? intakeSince(progress.intake, weight.localDate, weighIn.localDate, gapDays) : null,
    // Food follows the trainee's own days, and training the calendar.
    training:
      journey && weight.deviceDate
        ? trainingSince(
            journey.days,
            progress?.streak?.targetSessions,
            weight.deviceDate,
            deviceToday(bootstrap?.timezone),
            gapDays,
          )
        : null,
  };
}
