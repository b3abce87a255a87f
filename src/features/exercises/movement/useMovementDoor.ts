import { useEffect, useState } from 'react';
import type { ExerciseGuide } from '@/contracts/exercises/media';
import type { CardMedia } from '@/domain/exercises/cardMedia';
import { useExerciseGuide } from '@/domain/exercises/exerciseGuide';
import type { MovementGuide } from '@/domain/exercises/movementGuide';
import type { ExerciseMovementSheetProps, MovementAction } from './exerciseMovementSheet';

/** The sheet opens without the service's guide when that takes longer. */
const GUIDE_WAIT_MS = 1200;

/** An exercise as lists name it. */
export type MovementCandidate = CardMedia & {
  nameHe: string;
  nameEn: string;
  muscles: readonly string[];
  secondaryMuscles: readonly string[];
  instructions?: readonly string[];
};

/** What the exercise itself tells, made richer by the service's guide once that is here. */
function guideFrom(exercise: MovementCandidate, fetched: ExerciseGuide | null | undefined): MovementGuide {
  const { nameHe, nameEn, muscles, secondaryMuscles, instructions = [], card, cardImage } = exercise;
  const known = fetched?.nameEn === nameEn ? fetched : null;
  return {
    nameHe,
    nameEn,
    primaryMuscles: muscles,
    secondaryMuscles,
    steps: known?.steps.length ? known.steps : instructions,
    media: known?.media ?? { card: card ?? null, cardImage: cardImage ?? null, model: null },
  };
}

/** Shows how an exercise of a list is done: call `open` with it, and draw an `ExerciseMovementSheet` with `sheet`. */
export function useMovementDoor<Exercise extends MovementCandidate>(
  action?: (exercise: Exercise, close: () => void) => MovementAction | null,
) {
  const [request, setRequest] = useState<{ exercise: Exercise; open: boolean; waited: boolean } | null>(null);
  const open = request?.open ?? false;
  const exercise = request?.exercise;
  const guide = useExerciseGuide(exercise?.nameEn ?? null, open);

  useEffect(() => {
    if (!open || !exercise) return;
    const timer = setTimeout(() => setRequest((last) => last && { ...last, waited: true }), GUIDE_WAIT_MS);
    return () => clearTimeout(timer);
  }, [open, exercise]);

  const close = () => setRequest((last) => last && { ...last, open: false });
  const sheet: ExerciseMovementSheetProps = {
    open: open && (!guide.isPending || request?.waited === true),
    guide: exercise ? guideFrom(exercise, guide.data) : null,
    onClose: close,
    action: exercise && action?.(exercise, close),
  };
  return {
    open: (next: Exercise) => setRequest({ exercise: next, open: true, waited: false }),
    sheet,
  };
}
