import type { FocusPhase } from '@/domain/workout/focus/cursor';
import { useStableBottomInset, useStableTopInset } from '@/ui/chrome/stableInsets';

const LEAST_BOTTOM_PAD = 12;

export const useFocusTopInset = useStableTopInset;

export const useFocusBottomPad = (): number => Math.max(useStableBottomInset(), LEAST_BOTTOM_PAD);

const BARE: readonly FocusPhase[] = ['set', 'rest', 'handoff', 'fix'];

/** Whether nothing lies over the set. */
export const isStageBare = (phase: FocusPhase): boolean => BARE.includes(phase);
