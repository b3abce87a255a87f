import { type RefObject, useEffect } from 'react';
import { Platform, type ViewInstance } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

/** Browsers click what a mouse was pressed and let go on, however far it has dragged it in between. */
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
    element.addEventListener('click', onClick, true);
    return () => element.removeEventListener('click', onClick, true);
  }, [dragged, moved]);
}
