import { useState } from 'react';
import type { MovementGuide } from '@/domain/exercises/movementGuide';

/**
 * Shows how an exercise is done whose guide is at hand: call `open` with it, and draw an `ExerciseMovementSheet` with
 * `sheet`. That leaves with the sheet over which it lies, if there is one.
 */
export function useGuideDoor(isHostOpen = true) {
  const [guide, setGuide] = useState<MovementGuide | null>(null);
  const [isOpen, setOpen] = useState(false);
  if (isOpen && !isHostOpen) setOpen(false);
  return {
    open(next: MovementGuide) {
      setGuide(next);
      setOpen(true);
    },
    sheet: { guide, open: isHostOpen && isOpen, onClose: () => setOpen(false) },
  };
}
