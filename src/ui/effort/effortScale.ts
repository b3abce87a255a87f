import { t } from '@/session/i18n/t';

/** From very easy to very hard: the first is step 1. */
const NAMES = ['veryEasy', 'easy', 'ok', 'hard', 'veryHard'] as const;

export const EFFORT_MIN = 1;
export const EFFORT_MAX = NAMES.length;

export interface EffortStep {
  value: number;
  word: string;
  description: string;
  /** Harder isn't possible. */
  edge: boolean;
}

/** null for what isn't a step of the scale. */
export function effortStep(value: number | null): EffortStep | null {
  const name = value === null ? undefined : NAMES[value - EFFORT_MIN];
  if (value === null || !name) return null;
  return {
    value,
    word: t(`training:session.effortOptions.${name}`),
    description: t(`training:session.effortDescriptions.${name}`),
    edge: value === EFFORT_MAX,
  };
}

/** The nearest step. */
export function clampEffort(position: number): number {
  'worklet';
  return Math.min(EFFORT_MAX, Math.max(EFFORT_MIN, Math.round(position)));
}

/** How much of the way from the easiest step to the hardest, between 0 and 1. */
export function effortShare(position: number): number {
  'worklet';
  return (position - EFFORT_MIN) / (EFFORT_MAX - EFFORT_MIN);
}

/** The place on the scale under a touch, so far from the track's left edge: the scale runs from right to left. */
export function effortPosition(offset: number, width: number): number | null {
  'worklet';
  if (width <= 0) return null;
  const share = Math.min(1, Math.max(0, (width - offset) / width));
  return EFFORT_MIN + share * (EFFORT_MAX - EFFORT_MIN);
}

/** How far ahead a thumb that is let go looks, in seconds, and how fast it can be at most, in steps a second. */
const AHEAD = 0.06;
const FASTEST = 6;
/** A thumb on its way leans this much, in steps, to where it was going. */
const LEAN = 0.15;
const STANDS_BELOW = 0.3;

/** The step on which a thumb comes to rest that was let go at such a speed. */
export function landingStep(position: number, speed: number): number {
  'worklet';
  const lean = Math.abs(speed) > STANDS_BELOW ? Math.sign(speed) * LEAN : 0;
  return clampEffort(position + Math.min(FASTEST, Math.max(-FASTEST, speed)) * AHEAD + lean);
}
