import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { publishFoot } from '@/ui/chrome/footRegistry';

/** A footer counts only while its screen is the one in focus. */
export function FocusedFoot({ height }: { height: number }): null {
  const focused = useIsFocused();
  useEffect(() => (focused ? publishFoot(height) : undefined), [focused, height]);
  return null;
}
