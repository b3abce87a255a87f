import type { ProgramRejectionReason } from '@/contracts/training/rationale';
import { type Circumstances, isCompound, objectionTo } from '../../coaching/exerciseChoice';
import { outOfReach } from '../../coaching/missingEquipment';
import type { Trainee } from '../../trainee';
import { requestOf, storedBasis } from '../training/basis';
import { CATALOGUE, type CatalogueExercise } from './catalogue';

const UNTOLD: Circumstances = {
  outOfReach: outOfReach(['gym']),
  level: 'advanced',
  injury: { regions: [], avoid: [] },
  gentle: false,
};

/** What an exercise has to suit, by the trainee's present answers. */
export const circumstancesOf = (trainee: Trainee): Circumstances => requestOf(storedBasis(trainee)) ?? UNTOLD;

const HARMS: ProgramRejectionReason[] = ['protected_region', 'contraindicated_pattern', 'soften_compounds'];
export const isHarm = (reason: ProgramRejectionReason | undefined) =>
  reason !== undefined && HARMS.includes(reason);

/** Whether the exercise is closed to the trainee, as opposed to unsuitable. */
export const harms = (exercise: CatalogueExercise, trainee: Trainee): boolean =>
  isHarm(objectionTo(exercise, circumstancesOf(trainee))?.reason);

/** Exercises that train the same muscle, those of the same kind first, each with what speaks against it. */
export function substitutesFor(exercise: CatalogueExercise, trainee: Trainee) {
  const circumstances = circumstancesOf(trainee);
  const isAlike = (other: CatalogueExercise) => Number(isCompound(other) === isCompound(exercise));
  return CATALOGUE.filter((other) => other !== exercise && other.muscles[0] === exercise.muscles[0])
    .sort((one, other) => isAlike(other) - isAlike(one))
    .map((other) => ({ exercise: other, objection: objectionTo(other, circumstances)?.reason }));
}
