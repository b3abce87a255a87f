import { useIsFocused } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useScheme } from '@/ui/kit/theme/useColors';

interface StatusBarGround {
  overDark?: boolean;
  /** It lies on something light in both schemes. */
  overLight?: boolean;
}

/** Keeps the system's clock and signs legible on what lies under them while this screen is in view. */
export function ScreenStatusBar({ overDark = false, overLight = false }: StatusBarGround) {
  const isDark = useScheme() === 'dark';
  return useIsFocused() && <StatusBar style={overDark || (isDark && !overLight) ? 'light' : 'dark'} />;
}
