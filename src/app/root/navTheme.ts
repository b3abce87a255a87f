/*
 * Builds the light and dark navigation themes by spreading the router's own and replacing their
 * whole colours object; whatever else those themes carry, such as the dark flag, stays as the
 * router has it.
 */
import { DarkTheme, DefaultTheme } from 'expo-router';
import { themeColor } from '@/ui/kit/theme/schemeColors';
import type { Scheme } from '@/ui/kit/theme/tokens';

const colors = (scheme: Scheme) => ({
  background: themeColor('background', scheme),
  border: themeColor('border', scheme),
  card: themeColor('card', scheme),
  notification: themeColor('destructive', scheme),
  primary: themeColor('primary', scheme),
  text: themeColor('foreground', scheme),
});

/** What the router paints by itself, in our colours. */
export const NAV_THEME = {
  light: { ...DefaultTheme, colors: colors('light') },
  dark: { ...DarkTheme, colors: colors('dark') },
};
