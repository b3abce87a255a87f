import { useStableBottomInset } from '@/ui/chrome/stableInsets';

/** Between the dock and the open keyboard. */
export const KEYBOARD_GAP = 12;
/** Over the composer, inside the dock. */
export const DOCK_AIR = 12;
/** Between the last message and the dock. */
const BUBBLE_GAP = 20;
/** Under the composer. */
const LEAST_AIR = 12;

/** What the dock keeps free under the composer, unless that stands on the keyboard. */
export const useDockBottom = (): number => Math.max(useStableBottomInset(), LEAST_AIR);

/**
 * Where the end of a conversation stands over the dock: chips sit on the composer itself. Messages keep away from it, and
 * come closer while the keyboard leaves little room. `offset` is the part of the keyboard that doesn't lift them.
 */
export function useThreadSeat(endsInChips: boolean): { gap: number; offset: number } {
  const offset = useDockBottom() - KEYBOARD_GAP;
  return endsInChips ? { gap: -DOCK_AIR, offset } : { gap: BUBBLE_GAP, offset: offset + BUBBLE_GAP };
}
