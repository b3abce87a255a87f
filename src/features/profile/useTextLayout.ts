import type { Key } from 'react';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { useFontScale } from '@/ui/kit/text/textScale';

export interface TextLayout {
  /** Very large text: what stood side by side is stacked. */
  accessibilityLayout: boolean;
  /** With a new one, what holds text is laid out anew. */
  layoutKey?: Key;
}

export function useTextLayout(): TextLayout {
  const scale = useFontScale();
  return { accessibilityLayout: usesAccessibilityLayout(scale), layoutKey: scale.toFixed(3) };
}
