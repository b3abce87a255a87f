import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { TRAINING_LEVELS } from '@/contracts/intake/limits';
import type { ProgramSlotConstraint } from '@/contracts/training/rationale';
import { CATALOGUE, type CatalogueExercise } from '../areas/exercises/catalogue';
import type { ProgramRequest } from './programRequest';

const ISOLATIONS = [
  'hip_isolation',
  'knee_isolation',
  'shoulder_isolation',
  'elbow_flexion',
  'elbow_extension',
  'calf',
  'trunk_flexion',
  'trunk_extension',
  'anti_extension',
  'anti_rotation',
  'lateral_flexion',
  'mobility',
];
export const isCompound = ({ pattern }: CatalogueExercise) => !ISOLATIONS.includes(pattern);

export type Circumstances = Pick<ProgramRequest, 'outOfReach' | 'level' | 'injury' | 'gentle'>;

/** What speaks against an exercise for this trainee. Safety comes before everything else. */
export function objectionTo(
  exercise: CatalogueExercise,
  { outOfReach, level, injury, gentle }: Circumstances,
): ProgramSlotConstraint | null {
  const region = injury.regions.find((one) => exercise.strains.includes(one));
  if (region) return { reason: 'protected_region', evidence: { kind: 'body_region', token: region } };
  if (exercise.overhead && injury.avoid.includes('avoid_overhead')) {
    return { reason: 'contraindicated_pattern', evidence: { kind: 'contraindication' } };
  }
  if (gentle && exercise.equipment.includes('barbell') && isCompound(exercise)) {
    return { reason: 'soften_compounds', evidence: null };
  }
  if (outOfReach.includes(exercise.nameEn)) return { reason: 'equipment_missing', evidence: null };
  if (TRAINING_LEVELS.indexOf(exercise.level) > TRAINING_LEVELS.indexOf(level)) {
    return { reason: 'experience_too_advanced', evidence: null };
  }
  return null;
}

export type Choice = {
  exercise: CatalogueExercise;
  consideredCount: number;
  /** The objections to the exercises that would have come first. */
  shapedBy: ProgramSlotConstraint[];
};

/** The two best exercises for a muscle take turns through the week. Null when the trainee can do none. */
export function chooseExercise(
  muscle: MuscleGroup,
  circumstances: Circumstances,
  week: readonly CatalogueExercise[],
  session: readonly CatalogueExercise[],
): Choice | null {
  const candidates = CATALOGUE.filter(({ muscles }) => muscles[0] === muscle);
  const times = (exercise: CatalogueExercise) => week.filter((one) => one === exercise).length;
  const [exercise] = candidates
    .filter((one) => !session.includes(one) && !objectionTo(one, circumstances))
    .slice(0, 2)
    .sort((one, other) => times(one) - times(other));
  if (!exercise) return null;
  const better = candidates.slice(0, candidates.indexOf(exercise));
  return {
    exercise,
    consideredCount: candidates.length,
    shapedBy: distinct(better.map((one) => objectionTo(one, circumstances))),
  };
}

export function distinct(constraints: readonly (ProgramSlotConstraint | null)[]): ProgramSlotConstraint[] {
  const byText = new Map(constraints.map((one) => [JSON.stringify(one), one]));
  return [...byText.values()].filter((one) => one !== null);
}
