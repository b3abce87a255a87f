import { createContext, type ReactNode, use } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/ui/kit/text/textScale';
import { IOS_TAB_BAR_HEIGHT, livePillClearance, TAB_BAR_GAP } from './pillMetrics';
import { useStableBottomInset } from './stableInsets';
import { useWebTabBarInset } from './tabBarInset';

const FloatingSessionClearance = createContext(0);

/** Keeps room for so many live pills at the foot of the screens inside. */
export const FloatingSessionClearanceProvider = ({
  pills,
  children,
}: {
  pills: number;
  children: ReactNode;
}) => (
  <FloatingSessionClearance value={livePillClearance(pills, useFontScale())}>
    {children}
  </FloatingSessionClearance>
);

export const useFloatingSessionClearance = (): number => use(FloatingSessionClearance);

/** The room a tab's content leaves for the tab bar, measured from the stable bottom inset. */
export function useTabBarFoot(): number {
  const tabBar = useWebTabBarInset();
  const stable = useStableBottomInset();
  const { bottom } = useSafeAreaInsets();
  const bar = tabBar > 0 ? Math.max(tabBar - stable, 0) : Math.max(bottom - stable, IOS_TAB_BAR_HEIGHT);
  return bar + TAB_BAR_GAP;
}

/** The room for the tab bar and the live pills above it. */
export const useTabBarClearance = (): number => useTabBarFoot() + useFloatingSessionClearance();

/** Where a foot pinned above the tab bar stands, from the screen's bottom edge. */
export const usePinnedFootOffset = (): number => useTabBarClearance() + useStableBottomInset();
