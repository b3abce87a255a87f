import type { MovementPattern } from '@/contracts/exercises/gym';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import type { TraineeTrainingLevel } from '@/contracts/intake/limits';
import type { ProgramBodyRegion } from '@/contracts/training/rationale';

export type Equipment =
  | 'bodyweight'
  | 'barbell'
  | 'dumbbell'
  | 'kettlebell'
  | 'machine'
  | 'cable'
  | 'band'
  | 'bench'
  | 'pull_up_bar'
  | 'dip_bar'
  | 'mat';

export type ExerciseFacts = {
  nameHe: string;
  /** The key by which the app knows the exercise. */
  nameEn: string;
  pattern: MovementPattern;
  /** The first one is what a programme picks the exercise for. */
  muscles: readonly MuscleGroup[];
  secondary: readonly MuscleGroup[];
  /** All of it is needed. */
  equipment: readonly Equipment[];
  /** The least experience that it takes. */
  level: TraineeTrainingLevel;
  /** The regions that it loads; whoever is injured there gets another exercise. */
  strains: readonly ProgramBodyRegion[];
  /** The arms work above the head. */
  overhead?: true;
  /** Held instead of repeated. */
  holdSeconds?: number;
  /** What a man of some experience starts with, as a share of his weight; of dumbbells, one. */
  startShare?: number;
};
