import { clock } from '../../clock';
import { nutritionTargets } from '../../coaching/nutritionTargets';
import type { Trainee } from '../../trainee';

/** The pregnancy cap that holds now: while it does, nobody is to lose weight. */
export const pregnancyCapOf = ({ pregnancyCap }: Trainee) =>
  pregnancyCap?.expiresAt && new Date(pregnancyCap.expiresAt) <= clock.now() ? null : pregnancyCap;

export const targetsOf = (trainee: Trainee) =>
  nutritionTargets(trainee.answers, trainee.account.sex, { mayLoseWeight: pregnancyCapOf(trainee) === null });
