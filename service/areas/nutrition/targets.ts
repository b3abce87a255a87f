import { isDeepStrictEqual } from 'node:util';
import { clock } from '../../clock';
import { nutritionTargets } from '../../coaching/nutritionTargets';
import { todayOf } from '../../days';
import type { Trainee } from '../../trainee';

/** Before the first day. */
const EVER = '';

/** The pregnancy cap that holds now: while it does, nobody is to lose weight. */
export const pregnancyCapOf = ({ pregnancyCap }: Trainee) =>
  pregnancyCap?.expiresAt && new Date(pregnancyCap.expiresAt) <= clock.now() ? null : pregnancyCap;

export const targetsOf = (trainee: Trainee) =>
  nutritionTargets(trainee.answers, trainee.account.sex, { mayLoseWeight: pregnancyCapOf(trainee) === null });

/**
 * Keeps which targets hold from which day on: what is answered today changes no day before. Every call asks, before and
 * after it.
 */
export function noteTargets(trainee: Trainee): void {
  const { heldTargets } = trainee.nutrition;
  const targets = targetsOf(trainee);
  const last = heldTargets.at(-1);
  if (last && isDeepStrictEqual(last.targets, targets)) return;
  const from = last ? todayOf(trainee) : EVER;
  if (last?.from === from) last.targets = targets;
  else heldTargets.push({ from, targets });
}

/** The targets that held on a day. */
export const targetsOn = (trainee: Trainee, localDate: string) =>
  localDate >= todayOf(trainee)
    ? targetsOf(trainee)
    : (trainee.nutrition.heldTargets.findLast(({ from }) => from <= localDate)?.targets ?? null);
