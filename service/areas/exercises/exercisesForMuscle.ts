import { KNOWN_EXERCISES } from '@/contracts/exercises/knownExercises';
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { MUSCLE_WORDS } from '@/contracts/exercises/muscleWords';

type Described = { nameHe: string; nameEn: string; muscles: readonly MuscleGroup[] };

/** More than any priority. */
const CALLED_LIKE_IT = 10;

/** Those for what people call a muscle, first those that are called like it, then what most people do. */
export function exercisesForMuscle<Exercise extends Described>(
  exercises: readonly Exercise[],
  muscle: string,
): Exercise[] {
  const weight = ({ nameEn }: Exercise): number => {
    const { aliases = [], priority = 0 } = KNOWN_EXERCISES[nameEn] ?? {};
    return priority + (aliases.includes(muscle) ? CALLED_LIKE_IT : 0);
  };
  return exercises
    .filter(({ muscles }) => muscles.some((group) => MUSCLE_WORDS[group].includes(muscle)))
    .toSorted((one, other) => weight(other) - weight(one) || one.nameHe.localeCompare(other.nameHe, 'he'));
}
