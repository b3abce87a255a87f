import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import type { Journey } from '@/contracts/journey/journey';
import type { Progress } from '@/contracts/journey/progress';
import type { LocalDate } from '@/session/days/dates';
import { queryKeys } from '@/session/query/queryKeys';
import { shownIn } from '@/session/sending/keptWrites';
import type { RoundSite } from './bodyEntries';

// What the trainee's writes change in the cached answers until the service has the word.

export type BodyPart = RoundSite | 'weight';

/** What scales or a tape said. */
export interface Reading {
  day: LocalDate;
  part: BodyPart;
  value: number;
}

/** The summary with the reading, unless it ends with that. */
function withReading(progress: Progress, { part, day, value }: Reading): Progress {
  const { weight, measurements } = progress;
  const last = part === 'weight' ? weight.at(-1) : measurements.findLast(({ name }) => name === part);
  if (last?.localDate === day && last.value === value) return progress;
  const point = { localDate: day, value };
  return part === 'weight'
    ? { ...progress, weight: [...weight, { ...point, unit: 'kg' }] }
    : { ...progress, measurements: [...measurements, { ...point, unit: 'cm', name: part }] };
}

/** A first weigh-in waits for the service: it begins a journey. */
function withCurrentWeight(journey: Journey, valueKg: number, localDate: LocalDate): Journey {
  const { weight } = journey;
  if (!weight) return journey;
  const points = weight.points.filter((point) => point.localDate !== localDate || point.valueKg !== valueKg);
  return {
    ...journey,
    weight: {
      ...weight,
      points: [...points, { localDate, valueKg }],
      currentKg: valueKg,
      deltaKg: valueKg - weight.startKg,
    },
  };
}

/** All that tells of the body. */
export const BODY_PLACES = [
  shownIn(queryKeys.progressRoot, withReading),
  shownIn(queryKeys.bootstrap, (held: TraineeBootstrap, { part }: Reading) =>
    withCheckinAnswered(held, part === 'weight' ? 'weighIn' : 'measurements'),
  ),
  shownIn(queryKeys.journey, (held: Journey, { part, day, value }: Reading) =>
    part === 'weight' ? withCurrentWeight(held, value, day) : held,
  ),
  shownIn(queryKeys.kycAnswers, (held: { answers: TraineeKycAnswers }, { part, value }: Reading) =>
    part === 'weight' && held.answers.b03
      ? { answers: { ...held.answers, b03: { ...held.answers.b03, weightKg: value } } }
      : held,
  ),
];

export const withStepsTarget = (progress: Progress, targetPerDay: number | null): Progress =>
  targetPerDay === null ? progress : { ...progress, steps: { ...progress.steps, targetPerDay } };

const withCheckinAnswered = (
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
