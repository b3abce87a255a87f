import type { ScrollViewInstance } from 'react-native';
import { type AnimatedRef, scrollTo, useAnimatedReaction } from 'react-native-reanimated';
import type { SheetMotion } from './sheetMotion';

/** The list scrolls with the finger by itself: while the finger moves the sheet, it is put back each time. */
export function useHeldScroll(scroll: AnimatedRef<ScrollViewInstance>, motion: SheetMotion | null): void {
  const scrolled = motion?.scrolled;
  const heldAt = motion?.heldAt;
  useAnimatedReaction(
    () => scrolled?.get(),
    (offset) => {
      const held = heldAt?.get() ?? null;
      if (held !== null && offset !== held) scrollTo(scroll, 0, held, false);
    },
  );
}
