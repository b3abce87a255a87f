/*
 * Draws the confetti on a dynamically imported canvas, or nothing where reduced motion is
 * preferred.
 */
import { drawing } from '@/platform/drawing';
import { useReducedMotionPref } from '@/ui/kit/motion';
import type { ConfettiProps } from './confettiCanvas';

const ConfettiCanvas = drawing<ConfettiProps>(() => import('./confettiCanvas'));

export const PrefaceConfetti = (props: ConfettiProps) =>
  useReducedMotionPref() ? null : <ConfettiCanvas {...props} />;
