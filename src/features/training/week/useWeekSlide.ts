import { useState } from 'react';
import { useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { LocalDate } from '@/session/days/dates';
import { type StepSide, useDateSwipe } from '@/ui/chrome/useDateSwipe';
import { useReducedMotionPref } from '@/ui/kit/motion';

/** Where a week stands in the row of weeks, in points, and where it comes in from, in widths of the row. */
export interface WeekPlace {
  place: number;
  from: -1 | 0 | 1;
}

interface WeekSteps extends Partial<Record<StepSide, () => void>> {
  /** Told as soon as the row begins to move, while there is time to read what lies further on. */
  lean: (side: StepSide) => void;
}

/** In points. */
const LEANS_FROM = 12;

/**
 * Moves through weeks that lie side by side, the earlier one to the right: under a finger, or by an arrow. Each week
 * keeps its place in the row, so that nothing jumps when its neighbour becomes the shown one.
 */
export function useWeekSlide(weekStart: LocalDate, { lean, ...steps }: WeekSteps) {
  const still = useReducedMotionPref();
  const [shown, setShown] = useState<WeekPlace & { weekStart: LocalDate }>({ weekStart, place: 0, from: 0 });
  const [next, setNext] = useState<WeekPlace>({ place: 0, from: 0 });
  if (shown.weekStart !== weekStart) {
    setShown({ weekStart, ...next });
    setNext({ ...next, from: 0 });
  }

  const swipe = useDateSwipe(
    { previous: steps.previous !== undefined, next: steps.next !== undefined },
    (side, place) => {
      setNext({ place, from: 0 });
      steps[side]?.();
    },
  );
  const { offset } = swipe;
  const { place } = shown;
  useAnimatedReaction(
    () => Math.sign(Math.trunc((offset.get() - place) / LEANS_FROM)),
    (side, before) => {
      if (side !== 0 && side !== before) scheduleOnRN(lean, side > 0 ? 'next' : 'previous');
    },
  );
  const pressOf = (side: StepSide) => {
    const step = steps[side];
    if (!step) return undefined;
    return () => {
      const from = side === 'next' ? -1 : 1;
      setNext({ place: shown.place, from: still ? 0 : from });
      lean(side);
      step();
    };
  };
  return { ...swipe, shown, pressPrevious: pressOf('previous'), pressNext: pressOf('next') };
}
