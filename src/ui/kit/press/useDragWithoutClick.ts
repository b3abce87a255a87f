import { type RefObject, useEffect } from 'react';
import { Platform, type ViewInstance } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

const CLICK_MS = 100;

/**
 * Browsers click what a mouse was pressed and let go on, however far it has dragged it in between. That click comes
 * at once; a later one, such as a screen reader's, was meant.
 */
export function useDragWithoutClick(
  dragged: RefObject<ViewInstance | null>,
  moved: SharedValue<boolean>,
): void {
  useEffect(() => {
    const element: unknown = dragged.current;
    if (Platform.OS !== 'web' || !(element instanceof HTMLElement)) return;
    const onClick = (event: MouseEvent) => {
      if (moved.get()) event.stopPropagation();
    };
    const onRelease = () => setTimeout(() => moved.set(false), CLICK_MS);
    element.addEventListener('click', onClick, true);
    window.addEventListener('pointerup', onRelease);
    return () => {
      element.removeEventListener('click', onClick, true);
      window.removeEventListener('pointerup', onRelease);
    };
  }, [dragged, moved]);
}
