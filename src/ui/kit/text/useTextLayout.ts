import { usesAccessibilityLayout } from './fontScale';
import { useFontScale } from './textScale';

export function useTextLayout() {
  const scale = useFontScale();
  return {
    /** Very large text: what stood side by side is stacked. */
    accessibilityLayout: usesAccessibilityLayout(scale),
    /** With a new one, what holds text is laid out anew. */
    layoutKey: scale.toFixed(3),
  };
}
