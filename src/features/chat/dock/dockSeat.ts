import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { useKeyboardOpen } from '@/ui/chrome/useKeyboardOpen';

/** Between the dock and the open keyboard. */
export const KEYBOARD_GAP = 12;
/** Between the last message and the dock, and how much closer they come while the keyboard leaves little room. */
const BUBBLE_GAP = 32;
const BUBBLE_GIVE = 20;
/** Under the composer. */
const LEAST_AIR = 12;

/** What the dock keeps free under the composer, unless that stands on the keyboard. */
export const useDockBottom = (): number => Math.max(useStableBottomInset(), LEAST_AIR);

/**
 * Where the end of a conversation stands over the dock: chips sit right on it, messages keep away. `offset` is the part of
 * the keyboard that doesn't lift them; it stays as it is while the keyboard is up.
 */
export function useThreadSeat(endsInChips: boolean): { gap: number; offset: number } {
  const offset = useDockBottom() - KEYBOARD_GAP + BUBBLE_GIVE;
  const isUp = useKeyboardOpen();
  if (!endsInChips) return { gap: BUBBLE_GAP, offset };
  return { gap: isUp ? BUBBLE_GIVE : 0, offset };
}
