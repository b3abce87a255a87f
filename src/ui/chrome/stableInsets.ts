import { createContext, use } from 'react';
import { initialWindowMetrics, useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * The window's own insets. What opens over a screen can make the live ones fall for a moment, so they never go below
 * those that the app started with.
 */
const atStart = initialWindowMetrics?.insets;

/** For screens that don't begin at the window's top: the inset that they count from instead, or null for none. */
export const TopInsetOverride = createContext<number | null>(null);

export function useStableTopInset(): number {
  const override = use(TopInsetOverride);
  const { top } = useSafeAreaInsets();
  return override ?? Math.max(top, atStart?.top ?? 0);
}

export const useStableBottomInset = (): number => Math.max(useSafeAreaInsets().bottom, atStart?.bottom ?? 0);
