/*
 * Judges two exercises done back to back: it names the kind of pair and gathers the cautions that
 * apply. The kind rests on the first muscle that each exercise lists, the cautions also on pattern
 * and equipment. pairingOf doesn't ask canPair, so a caller that wants walks kept out has to ask
 * it first.
 */
import type { MuscleGroup, SupersetCounsel, SupersetType } from '@/contracts/exercises/muscles';
import type { CatalogueExercise } from '../areas/exercises/catalogue';
import { isCompound } from './exerciseChoice';

const OPPOSITES: [MuscleGroup[], MuscleGroup[]][] = [
  [['chest'], ['lats', 'middle back']],
  [['biceps'], ['triceps']],
  [['quadriceps'], ['hamstrings']],
  [['abductors'], ['adductors']],
  [['abdominals'], ['lower back']],
];
const LEGS: MuscleGroup[] = ['quadriceps', 'hamstrings', 'glutes', 'calves', 'abductors', 'adductors'];
const TRUNK: MuscleGroup[] = ['abdominals', 'lower back'];

export type Pairing = { pairing: SupersetType; counsel: SupersetCounsel[] };

/** How two exercises go together without a rest between them. */
export function pairingOf(first: CatalogueExercise, second: CatalogueExercise): Pairing {
  const pair = [first, second];
  // Without the check for undefined, two exercises that list no muscles would count as sharing
  // one.
  const shared = first.muscles[0] !== undefined && first.muscles[0] === second.muscles[0];
  const trains = (exercise: CatalogueExercise, muscles: MuscleGroup[]) =>
    exercise.muscles[0] !== undefined && muscles.includes(exercise.muscles[0]);
  // Tried both ways round, so lats before chest counts like chest before lats.
  const isOpposite = OPPOSITES.some(
    ([one, other]) =>
      (trains(first, one) && trains(second, other)) || (trains(first, other) && trains(second, one)),
  );
  const isApart = trains(first, LEGS) !== trains(second, LEGS);
  // The first that fits wins: quadriceps with hamstrings is antagonist, chest with quadriceps
  // peripheral, chest with shoulders mixed.
  const pairing = shared ? 'same_muscle' : isOpposite ? 'antagonist' : isApart ? 'peripheral' : 'mixed';

  const isHeavy = ({ pattern, equipment }: CatalogueExercise) =>
    equipment.includes('barbell') && ['squat', 'hinge', 'vertical_push'].includes(pattern);
  const needsGrip = ({ pattern }: CatalogueExercise) =>
    ['vertical_pull', 'horizontal_pull', 'carry', 'hinge'].includes(pattern);
  // Several can apply at once. Only pre_exhaustion depends on the order: the small exercise has to
  // come before the compound one.
  const cautions: [SupersetCounsel, boolean][] = [
    ['two_primary_compounds', pair.every(isCompound)],
    ['heavy_axial_partner', pair.some(isHeavy)],
    ['shared_limiting_stabiliser', pair.every(needsGrip)],
    ['trunk_in_pair', pair.some((exercise) => trains(exercise, TRUNK))],
    ['pre_exhaustion', shared && !isCompound(first) && isCompound(second)],
  ];
  return { pairing, counsel: cautions.filter(([, applies]) => applies).map(([counsel]) => counsel) };
}

/** A walk or a ride goes with nothing. */
export const canPair = ({ pattern }: CatalogueExercise): boolean => pattern !== 'locomotion';
