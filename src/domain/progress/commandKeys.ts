import type { ProgressPoint } from '@/contracts/journey/progress';
import type { LocalDate } from '@/session/days/dates';
import type { RoundWrite } from './round';

// A key names one reading of one day, so that the service takes it once, however often it is sent or entered again.

const isSame = (value: number, other: number) => value.toFixed(1) === other.toFixed(1);

/** How many of the day's readings came before the last run of equal ones that the new value belongs to. */
export const readingsBefore = (readings: readonly Pick<ProgressPoint, 'value'>[], value: number): number =>
  readings.findLastIndex((reading) => !isSame(reading.value, value)) + 1;

const keyOf = (parts: string[], count: number) => ['app', ...parts, ...(count ? [count] : [])].join(':');

export const weightCommandKey = (day: LocalDate, kg: number, count: number): string =>
  keyOf(['weight', day, kg.toFixed(1)], count);

export const measurementCommandKey = (day: LocalDate, { site, valueCm }: RoundWrite, count: number): string =>
  keyOf(['measurement', day, site, valueCm.toFixed(1)], count);
