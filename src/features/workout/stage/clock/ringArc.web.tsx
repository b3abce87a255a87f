import { useReducedMotionPref } from '@/ui/kit/motion';
import type { RingArcProps } from './ringArc';

/** A few steps a second are as smooth as the eye can tell, and leave the page alone between them. */
const MOVES = 'stroke-dashoffset 980ms steps(6, end), stroke 300ms ease-out';

/** The browser moves it: a script would draw the page anew on every frame. */
export function RingArc({ share, ...circle }: RingArcProps) {
  const still = useReducedMotionPref();
  const length = 2 * Math.PI * circle.r;
  return (
    <circle
      {...circle}
      fill="none"
      strokeLinecap="round"
      strokeDasharray={length}
      style={{ strokeDashoffset: length * (1 - share), transition: still ? undefined : MOVES }}
    />
  );
}
