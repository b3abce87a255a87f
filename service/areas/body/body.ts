/*
 * Keeps the trainee's weigh-ins and measurements and tells when the next are due. The handlers
 * pass each reading to weigh or measure, which know a repeated one by its key. Weigh-ins stay in
 * order of their day, as the first is where progress starts and the last is the current weight.
 * That last one is also copied into the interview's answer, where other areas find it.
 */
import { randomUUID } from 'node:crypto';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import { clock } from '../../clock';
import { calendarDayOf, dayOf, daysBetween, todayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { hasAnswered } from '../intake/intakeSteps';
import type { Measurement, WeighIn } from './records';

const { progress: procedures } = signedIn;

const WEIGH_IN_DAYS = 7;
const MEASUREMENT_DAYS = 28;
/** The interview takes no more. */
const HEAVIEST_ANSWER_KG = 400;

const readingAt = (trainee: Trainee, key: string, moment: Date) => ({
  id: randomUUID(),
  key,
  localDate: dayOf(trainee, moment),
  deviceDate: calendarDayOf(trainee, moment),
});

/** How far a weight is from the first one, on the way to the target. */
export function cameKgOf({ weighIns, answers }: Trainee, valueKg: number): number {
  const [first] = weighIns;
  const target = answers.b04?.targetWeightKg;
  if (!first || !target) return 0;
  // Positive towards the target, whichever way that is: from 80 kg to a target of 70, 76.5 gives
  // 3.5 and 81 gives -1. Rounded to a tenth.
  return Math.round(10 * Math.sign(target - first.valueKg) * (valueKg - first.valueKg)) / 10;
}

/**
 * To be called after each change of the list. The second weight counts only when no weigh-in is
 * left.
 */
function goByLatest({ answers, weighIns }: Trainee, otherwise: number): void {
  const weightKg = Math.min(weighIns.at(-1)?.valueKg ?? otherwise, HEAVIEST_ANSWER_KG);
  // Before the interview has asked for the weight there is no answer to update, and none is made
  // up.
  if (answers.b03) answers.b03 = { ...answers.b03, weightKg };
}

/** A repeated key adds nothing. The latest weight is what targets and programmes go by. */
export function weigh(trainee: Trainee, key: string, valueKg: number, moment = clock.now()): WeighIn {
  const known = trainee.weighIns.find((one) => one.key === key);
  if (known) return known;
  const weighIn = { ...readingAt(trainee, key, moment), valueKg, cameKg: 0 };
  // As the list is in order, the number of readings up to that day is the place of the new one:
  // with days 1, 3 and 5, another for day 3 goes to place 2, after the one already there.
  const earlier = trainee.weighIns.filter(({ localDate }) => localDate <= weighIn.localDate);
  trainee.weighIns.splice(earlier.length, 0, weighIn);
  // Only once it is in the list, as it may itself be the first, from which the way is measured; it
  // then came 0. The other readings keep what they were given in their time.
  weighIn.cameKg = cameKgOf(trainee, valueKg);
  goByLatest(trainee, valueKg);
  return weighIn;
}

/** As if it had never been told. */
export function takeBackWeight(trainee: Trainee, { id }: WeighIn, kgBefore: number): void {
  // The weight before is needed in case this was the only reading; otherwise the latest of those
  // left counts.
  trainee.weighIns = trainee.weighIns.filter((one) => one.id !== id);
  goByLatest(trainee, kgBefore);
}

/** A repeated key adds nothing. */
export function measure(
  trainee: Trainee,
  key: string,
  { site, valueCm }: Pick<Measurement, 'site' | 'valueCm'>,
  moment = clock.now(),
): Measurement {
  // The earlier reading is returned as it was, even if the repeated command brings another value.
  const known = trainee.measurements.find((one) => one.key === key);
  if (known) return known;
  const measurement = { ...readingAt(trainee, key, moment), site, valueCm };
  trainee.measurements.push(measurement);
  return measurement;
}

/** When the trainee last stood on the scales and took the tape, and whether it is time again. */
export function checkinsOf(trainee: Trainee): TraineeBootstrap['checkins'] {
  const { account, weighIns, measurements } = trainee;
  if (!hasAnswered(trainee)) return null;
  const today = todayOf(trainee);
  const since = (readings: { localDate: string }[]) => {
    const last = readings.at(-1);
    // Null means never. A reading dated after today counts as today's.
    return last ? Math.max(0, daysBetween(last.localDate, today)) : null;
  };
  const [weighed, measured] = [since(weighIns), since(measurements)];
  // The interview has asked for the weight.
  const joined = daysBetween(dayOf(trainee, new Date(account.createdAt)), today);
  // Without a weigh-in, the seven days run from joining: due is false on day 6 and true on day 7,
  // while daysSince stays null. Measurements that were never taken are due at once, but only for
  // those who track them.
  return {
    weighIn: { due: (weighed ?? joined) >= WEIGH_IN_DAYS, daysSince: weighed },
    measurements: {
      due: account.measurementTracking === 'active' && (measured ?? MEASUREMENT_DAYS) >= MEASUREMENT_DAYS,
      daysSince: measured,
    },
  };
}

const logWeight = procedures.logWeight.handler(({ input, context: { trainee } }) => {
  const { id } = weigh(trainee, input.commandKey, input.valueKg);
  // The weight returned is that of the latest day, which needn't be the reading just sent.
  return {
    id,
    currentWeightKg: trainee.weighIns.at(-1)?.valueKg ?? null,
    targetsRecomputed: trainee.answers.b03 !== undefined,
  };
});

/** What the scales told the phone. It is announced once. */
const logHealthWeight = procedures.logHealthWeight.handler(({ input, context: { trainee } }) => {
  // Asked before weigh, which adds the key: afterwards no reading would be new.
  const isNew = trainee.weighIns.every(({ key }) => key !== input.sampleId);
  const { localDate } = weigh(trainee, input.sampleId, input.valueKg, new Date(input.measuredAt));
  return { saved: isNew, announce: isNew, localDate };
});

const recordMeasurement = procedures.recordMeasurement.handler(({ input, context: { trainee } }) => ({
  id: measure(trainee, input.commandKey, input).id,
}));

const setMeasurementTracking = procedures.setMeasurementTracking.handler(
  ({ input, context: { trainee } }) => {
    const tracking = input.enabled ? ('active' as const) : ('declined' as const);
    trainee.account.measurementTracking = tracking;
    return { tracking };
  },
);

export const body = { logWeight, logHealthWeight, recordMeasurement, setMeasurementTracking };
