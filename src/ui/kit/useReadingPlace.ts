import { type RefObject, useEffect, useRef } from 'react';
import { AccessibilityInfo, TextInput, type ViewInstance } from 'react-native';
import { lastPressed } from './press/lastPressed';

/** By then a surface has come into view: screen readers go to nothing that is out of it. */
const ARRIVAL_MS = 500;
/** By then what lay beneath it can be read again. */
const RETURN_MS = 100;

// Loaded with this file: a surface that has gone reads on, when a test may be over.
const reader = AccessibilityInfo;

const readFrom = (view: ViewInstance | null): void => {
  if (view) reader.sendAccessibilityEvent(view, 'focus');
};

/** Returns what calls it off. */
function readOnceThere(view: RefObject<ViewInstance | null>): () => void {
  const arrival = setTimeout(() => {
    // A field that takes the keyboard at once is read by itself.
    if (!TextInput.State.currentlyFocusedInput()) readFrom(view.current);
  }, ARRIVAL_MS);
  return () => clearTimeout(arrival);
}

/**
 * Screen readers begin at the view when it opens, and return to what opened it. A phone does so for windows of its own
 * only: otherwise they would fall silent, with their place lost.
 */
export function useReadingPlace(view: RefObject<ViewInstance | null>, open = true): void {
  useEffect(() => {
    if (!open) return;
    const opener = lastPressed();
    const callOff = readOnceThere(view);
    return () => {
      callOff();
      setTimeout(() => readFrom(opener), RETURN_MS);
    };
  }, [view, open]);
}

/** Screen readers go on at the view each time that `shown` is another: what they stood on may have gone with the last. */
export function useReadingMove(view: RefObject<ViewInstance | null>, shown: unknown): void {
  const last = useRef(shown);
  useEffect(() => {
    if (last.current === shown) return;
    last.current = shown;
    return readOnceThere(view);
  }, [view, shown]);
}
