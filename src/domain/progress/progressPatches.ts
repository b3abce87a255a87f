import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { Journey } from '@/contracts/journey/journey';
import type { Progress, ProgressPoint } from '@/contracts/journey/progress';
import type { LocalDate } from '@/session/days/dates';
import type { RoundWrite } from './round';

// What the trainee's writes change in the cached answers until the service has the word.

export const appendWeightPoint = (progress: Progress, value: number, localDate: LocalDate): Progress => ({
  ...progress,
  weight: [...progress.weight, { localDate, value, unit: 'kg' }],
});

/** A first weigh-in waits for the service: it begins a journey. */
export const withCurrentWeight = (journey: Journey, valueKg: number, localDate: LocalDate): Journey =>
  journey.weight
    ? {
        ...journey,
        weight: {
          ...journey.weight,
          points: [...journey.weight.points, { localDate, valueKg }],
          currentKg: valueKg,
          deltaKg: valueKg - journey.weight.startKg,
        },
      }
    : journey;

export const appendMeasurementPoint = (
  progress: Progress,
  { site, valueCm }: RoundWrite,
  localDate: LocalDate,
): Progress => ({
  ...progress,
  measurements: [...progress.measurements, { localDate, value: valueCm, unit: 'cm', name: site }],
});

/** Takes out one reading that was refused, and leaves those that were sent along with it. */
export function withoutMeasurementPoint(
  progress: Progress,
  { site, valueCm }: RoundWrite,
  localDate: LocalDate,
): Progress {
  // The service's own readings tell the calendar day.
  const isIt = (point: ProgressPoint) =>
    !point.deviceDate && point.name === site && point.value === valueCm && point.localDate === localDate;
  const at = progress.measurements.findLastIndex(isIt);
  return { ...progress, measurements: progress.measurements.filter((_, place) => place !== at) };
}

export const withStepsTarget = (progress: Progress, targetPerDay: number | null): Progress =>
  targetPerDay === null ? progress : { ...progress, steps: { ...progress.steps, targetPerDay } };

export const withCheckinAnswered = (
  bootstrap: TraineeBootstrap,
  checkin: 'weighIn' | 'measurements',
): TraineeBootstrap =>
  bootstrap.checkins
    ? { ...bootstrap, checkins: { ...bootstrap.checkins, [checkin]: { due: false, daysSince: 0 } } }
    : bootstrap;

export const withMeasurementTracking = (bootstrap: TraineeBootstrap, enabled: boolean): TraineeBootstrap => ({
  ...bootstrap,
  measurementTracking: enabled ? 'active' : 'declined',
});
