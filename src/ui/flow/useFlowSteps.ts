import { useState } from 'react';

export type TransitionDirection = 'forward' | 'backward';

/** The page that a flow shows, and the way it came. */
export function useFlowSteps<Step>(first: Step | (() => Step)) {
  const [step, setStep] = useState(first);
  const [transitionDirection, setTransitionDirection] = useState<TransitionDirection>('forward');
  return {
    step,
    transitionDirection,
    /** The old page learns the direction a frame before it goes, or it would slide out the wrong way. */
    goTo(next: Step, direction: TransitionDirection) {
      setTransitionDirection(direction);
      requestAnimationFrame(() => setStep(() => next));
    },
  };
}
