import type { Progress } from '@/contracts/journey/progress';
import { formatTraineeDate, type LocalDate, shiftLocalDate, weekStartLocalDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { daysBetween, monthLabel, shortNumber } from './labels';

export type StepsRange = 'day' | 'week' | 'month';

/** A bar: a day, or seven days. */
export interface StepsPeriod {
  label: string;
  /** Where it is read out by itself. */
  readoutLabel: string;
  /** Null without a count, and for days to come. */
  value: number | null;
  countedDays: number;
  met: boolean;
  /** Of its goal; past it over 1. */
  fraction: number;
  isCurrent: boolean;
}

/** A figure with the line that says what it counts. */
export interface StepsReadout {
  value: string;
  /** The number behind it, where it is one. */
  amount: number | null;
  unit: string;
}

export interface StepsHeroView extends StepsReadout {
  /** The latest one that is told of. */
  day: LocalDate;
  /** The daily goal or the average, beside the figure. */
  chipLabel: string | null;
  periods: StepsPeriod[];
  periodNoun: 'day' | 'week';
  /** The months that the bars lie in. */
  windowLabel: string;
  targetCaption: string | null;
}

const windowLabelOf = (first: LocalDate, last: LocalDate) =>
  [...new Set([monthLabel(first), monthLabel(last)])].join(' · ');

const sumOf = (values: readonly (number | null)[]) =>
  values.reduce<number>((sum, value) => sum + (value ?? 0), 0);

const againstGoal = (value: number | null, goal: number) => ({
  value,
  met: goal > 0 && value !== null && value >= goal,
  fraction: value !== null && goal > 0 ? value / goal : 0,
});

type StepsDay = Progress['steps']['days'][number];

/** The week of the current day, from Sunday. */
function daysOfWeek(days: readonly StepsDay[], today: LocalDate, goal: number) {
  const sunday = weekStartLocalDate(today);
  const counts = new Map(days.map(({ localDate, steps }) => [localDate, steps]));
  const periods = Array.from({ length: 7 }, (_, place): StepsPeriod => {
    const date = shiftLocalDate(sunday, place);
    const value = counts.get(date) ?? null;
    return {
      ...againstGoal(value, goal),
      countedDays: value === null ? 0 : 1,
      label: String(Number(date.slice(-2))),
      readoutLabel: formatTraineeDate(date),
      isCurrent: date === today,
    };
  });
  return { periods, windowLabel: windowLabelOf(sunday, shiftLocalDate(sunday, 6)) };
}

const WEEKS = 4;

/** Four times seven days, the last ones up to the current day. */
function weeksOfMonth(days: readonly StepsDay[], today: LocalDate, goal: number) {
  const periods = Array.from({ length: WEEKS }, (_, place): StepsPeriod => {
    const counts = days.flatMap(({ localDate, steps }) => {
      const block = WEEKS - 1 - Math.floor(daysBetween(localDate, today) / 7);
      return block === place && steps !== null ? steps : [];
    });
    const label = t('pages:progress.weekOrdinal', { index: place + 1 });
    return {
      ...againstGoal(counts.length ? sumOf(counts) : null, 7 * goal),
      countedDays: counts.length,
      label,
      readoutLabel: label,
      isCurrent: place === WEEKS - 1,
    };
  });
  return { periods, windowLabel: windowLabelOf(shiftLocalDate(today, 1 - 7 * WEEKS), today) };
}

/** The steps of a day, by the periods that are over; null when there are none. */
function meanOfClosed(periods: readonly StepsPeriod[]) {
  const closed = periods.filter(({ isCurrent, countedDays }) => !isCurrent && countedDays > 0);
  const days = sumOf(closed.map(({ countedDays }) => countedDays));
  return days ? { mean: sumOf(closed.map(({ value }) => value)) / days, closed: closed.length } : null;
}

export const hasStepCounts = ({ days }: Progress['steps']): boolean =>
  days.some(({ steps }) => steps !== null);

/** The steps of a range against their goal; null while there is no count. */
export function buildStepsHero(
  steps: Progress['steps'],
  range: StepsRange,
  now: LocalDate,
): StepsHeroView | null {
  const { days, targetPerDay } = steps;
  const today = days.at(-1);
  if (!today || !hasStepCounts(steps)) return null;
  const goal = targetPerDay ?? 0;
  const isMonth = range === 'month';
  const bars = (isMonth ? weeksOfMonth : daysOfWeek)(days, today.localDate, goal);
  const average = meanOfClosed(bars.periods);
  const averageChip = average && {
    closed: shortNumber(average.closed),
    count: average.closed,
    amount: shortNumber(average.mean),
  };
  const readouts = {
    day: {
      amount: today.steps ?? 0,
      // The last count may be of an older day, which is named then.
      unit:
        today.localDate === now
          ? t('today:restDay.suggestionStepsLabel')
          : t('pages:progress.steps.unitSelectedDay', { label: formatTraineeDate(today.localDate, now) }),
      chipLabel: goal ? t('pages:progress.steps.goalChip', { amount: shortNumber(goal) }) : null,
    },
    week: {
      amount: sumOf(bars.periods.map(({ value }) => value)),
      unit: t('pages:progress.steps.unitWeek'),
      chipLabel: averageChip && t('pages:progress.steps.averageChipClosedDays', averageChip),
    },
    month: {
      amount: sumOf(bars.periods.map(({ value }) => value)),
      unit: t('pages:progress.steps.unitMonth'),
      chipLabel: averageChip && t('pages:progress.steps.averageChipClosedWeeks', averageChip),
    },
  };
  const readout = readouts[range];
  return {
    ...readout,
    ...bars,
    day: today.localDate,
    value: shortNumber(readout.amount),
    periodNoun: isMonth ? 'week' : 'day',
    targetCaption: goal
      ? t('pages:progress.steps.targetCaption', {
          amount: shortNumber(isMonth ? 7 * goal : goal),
          period: t(isMonth ? 'pages:progress.steps.periodWeekOne' : 'pages:progress.steps.periodDayOne'),
        })
      : null,
  };
}

/** The figure of a chosen bar; the current one stands for the whole range. */
export function stepsReadout(view: StepsHeroView, selected: number | null): StepsReadout {
  const period = selected === null ? undefined : view.periods[selected];
  if (!period || period.isCurrent) return view;
  const { value, readoutLabel: label } = period;
  return {
    value: value === null ? t('pages:progress.steps.noReading') : shortNumber(value),
    amount: value,
    unit:
      view.periodNoun === 'week'
        ? t('pages:progress.steps.unitSelectedWeek', { label })
        : t('pages:progress.steps.unitSelectedDay', { label }),
  };
}
