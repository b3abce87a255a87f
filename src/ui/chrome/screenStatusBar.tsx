import { useIsFocused } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { useScheme } from '@/ui/kit/theme/useColors';

/** Keeps the system's clock and signs legible on what lies under them while this screen is in view. */
export function ScreenStatusBar({ overDark = false }: { overDark?: boolean }) {
  const isDark = useScheme() === 'dark';
  return useIsFocused() && <StatusBar style={overDark || isDark ? 'light' : 'dark'} />;
}
