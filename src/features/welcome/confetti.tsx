import { drawing } from '@/platform/drawing';
import { useReducedMotionPref } from '@/ui/kit/motion';

export interface ConfettiProps {
  /** Each step up lets a burst fall. */
  bursts: number;
  width: number;
}

const ConfettiCanvas = drawing<ConfettiProps>(() => import('./confettiCanvas'));

export const PrefaceConfetti = (props: ConfettiProps) =>
  useReducedMotionPref() ? null : <ConfettiCanvas {...props} />;
