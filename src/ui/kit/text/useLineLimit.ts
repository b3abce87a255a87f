import { usesAccessibilityLayout } from './fontScale';
import { useFontScale } from './textScale';

/** So many lines a text on a card may take; with large letters, as many as it needs. */
export function useLineLimit(): (lines: number) => number | undefined {
  const wraps = usesAccessibilityLayout(useFontScale());
  return (lines) => (wraps ? undefined : lines);
}
