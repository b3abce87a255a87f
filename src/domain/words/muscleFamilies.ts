import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { copyTable } from './copyTable';
import { joinHebrew } from './joinHebrew';

export const MUSCLE_FAMILIES = [
  'legs',
  'chest',
  'back',
  'shoulders',
  'back_arm',
  'front_arm',
  'core',
] as const;
export type MuscleFamily = (typeof MUSCLE_FAMILIES)[number];

export const MUSCLE_FAMILY_LABELS = copyTable({
  legs: 'app:muscleFamilies.legs',
  chest: 'app:muscleFamilies.chest',
  back: 'app:muscleFamilies.back',
  shoulders: 'app:muscleFamilies.shoulders',
  back_arm: 'app:muscles.triceps',
  front_arm: 'app:muscles.biceps',
  core: 'app:muscleFamilies.core',
});

/** The muscle that is drawn for each family. */
export const MUSCLE_FAMILY_GLYPHS: Record<MuscleFamily, MuscleGroup> = {
  legs: 'quadriceps',
  chest: 'chest',
  back: 'lats',
  shoulders: 'shoulders',
  back_arm: 'triceps',
  front_arm: 'biceps',
  core: 'abdominals',
};

/** As a week's sets are counted: finer than the families. */
export const VOLUME_GROUPS = [
  'chest',
  'back',
  'shoulders',
  'front_arm',
  'back_arm',
  'quads',
  'hamstrings',
  'glutes',
  'calves',
  'core',
] as const;
export type VolumeGroup = (typeof VOLUME_GROUPS)[number];

export const VOLUME_GROUP_LABELS = copyTable({
  chest: 'app:muscles.chest',
  back: 'app:muscles.back',
  shoulders: 'app:muscles.shoulders',
  front_arm: 'app:muscles.biceps',
  back_arm: 'app:muscles.triceps',
  quads: 'app:muscles.quadriceps',
  hamstrings: 'app:muscles.hamstrings',
  glutes: 'app:muscles.glutes',
  calves: 'app:muscles.calves',
  core: 'app:muscles.abdominals',
});

export const VOLUME_GROUP_BY_MUSCLE: Record<MuscleGroup, VolumeGroup> = {
  abdominals: 'core',
  abductors: 'glutes',
  adductors: 'glutes',
  biceps: 'front_arm',
  calves: 'calves',
  chest: 'chest',
  forearms: 'front_arm',
  glutes: 'glutes',
  hamstrings: 'hamstrings',
  lats: 'back',
  'lower back': 'back',
  'middle back': 'back',
  neck: 'back',
  quadriceps: 'quads',
  shoulders: 'shoulders',
  traps: 'back',
  triceps: 'back_arm',
};

const FAMILY_BY_GROUP: Record<VolumeGroup, MuscleFamily> = {
  chest: 'chest',
  back: 'back',
  shoulders: 'shoulders',
  front_arm: 'front_arm',
  back_arm: 'back_arm',
  quads: 'legs',
  hamstrings: 'legs',
  glutes: 'legs',
  calves: 'legs',
  core: 'core',
};

const CONDITIONING = ['conditioning_impact', 'conditioning_low_impact'];

const isFamily = (key: string): key is MuscleFamily => (MUSCLE_FAMILIES as readonly string[]).includes(key);

export function volumeGroupOf(muscle: string): VolumeGroup | null {
  const groups: Record<string, VolumeGroup | undefined> = VOLUME_GROUP_BY_MUSCLE;
  return groups[muscle.toLowerCase()] ?? null;
}

/** The muscle that is drawn for a part of a workout. A walk at its end stands with the core and trains none. */
export function partGlyphOf(
  key: string,
  exercises: readonly Pick<TrainedMuscles, 'primaryMuscles'>[],
): MuscleGroup | null {
  if (!isFamily(key)) return null;
  const trains = exercises.some(({ primaryMuscles }) => volumeGroupOf(primaryMuscles[0] ?? '') === 'core');
  return key === 'core' && !trains ? null : MUSCLE_FAMILY_GLYPHS[key];
}

export const musclesInGroup = (group: string): MuscleGroup[] =>
  (Object.keys(VOLUME_GROUP_BY_MUSCLE) as MuscleGroup[]).filter(
    (muscle) => VOLUME_GROUP_BY_MUSCLE[muscle] === group,
  );

interface TrainedMuscles {
  /** The main one first: it alone decides. */
  primaryMuscles: readonly string[];
  substitutionGroup: string | null;
}

export function muscleFamilyOf({ primaryMuscles, substitutionGroup }: TrainedMuscles): MuscleFamily | null {
  if (substitutionGroup !== null && CONDITIONING.includes(substitutionGroup)) return 'core';
  const group = volumeGroupOf(primaryMuscles[0] ?? '');
  return group && FAMILY_BY_GROUP[group];
}

/** What an exercise trains, whatever it stands with: a walk at the end of a workout trains none. */
export const trainedFamilyOf = (exercise: TrainedMuscles): MuscleFamily | null =>
  exercise.primaryMuscles.length > 0 ? muscleFamilyOf(exercise) : null;

/** "רגליים, חזה וגב": always in the same order, however a workout mixes them. */
export const muscleFamilyPhrase = (families: readonly MuscleFamily[]): string =>
  joinHebrew(
    MUSCLE_FAMILIES.filter((family) => families.includes(family)).map(
      (family) => MUSCLE_FAMILY_LABELS[family],
    ),
  );
