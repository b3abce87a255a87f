import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { measure, weigh } from '../areas/body/body';
import { daysUpTo, todayOf } from '../days';
import type { Trainee } from '../trainee';
import { momentOf } from './meals';

export const weighOn = (trainee: Trainee, localDate: string, valueKg: number) =>
  weigh(
    trainee,
    `seed-${localDate}`,
    Math.round(10 * valueKg) / 10,
    new Date(momentOf(trainee, localDate, 7)),
  );

/** The last weigh-in was so long ago that another one is due. */
export function missWeighIns(trainee: Trainee): void {
  const last = shiftDayKey(todayOf(trainee), -12);
  trainee.weighIns = trainee.weighIns.filter(({ localDate }) => localDate < last);
  weighOn(trainee, last, trainee.weighIns.at(-1)?.valueKg ?? 80);
}

/** Three rounds with the tape, two weeks apart. */
export function addMeasurements(trainee: Trainee): void {
  trainee.account.measurementTracking = 'active';
  const sites = { waist: 84, hip: 101, thigh: 58 };
  [29, 15, 1].forEach((daysAgo, round) => {
    const day = shiftDayKey(todayOf(trainee), -daysAgo);
    for (const [site, start] of Object.entries(sites)) {
      const reading = { site: site as keyof typeof sites, valueCm: start - round * 0.8 };
      measure(trainee, `seed-${site}-${day}`, reading, new Date(momentOf(trainee, day, 7)));
    }
  });
}

const STEPS = [8200, 5400, 11_300, 9700, 6100, 12_400, 4300, 10_050];

/** A month of the phone's counts; on one day it lay at home. */
export function addSteps(trainee: Trainee): void {
  daysUpTo(todayOf(trainee), 30).forEach((day, place) => {
    const steps = STEPS[place % STEPS.length] ?? 0;
    if (place !== 20) trainee.health.steps[day] = { steps, source: 'device' };
  });
}
