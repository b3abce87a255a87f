/*
 * Gives the top inset and a bottom pad of at least 12.
 */
import { useStableBottomInset, useStableTopInset } from '@/ui/chrome/stableInsets';

const LEAST_BOTTOM_PAD = 12;

export const useFocusTopInset = useStableTopInset;

export const useFocusBottomPad = (): number => Math.max(useStableBottomInset(), LEAST_BOTTOM_PAD);
