/*
 * Nests the app's providers around the navigator and loads the fonts. Each provider serves what
 * lies inside it, so the session can use the query client and the navigator can use both.
 */
import { useFonts } from 'expo-font';
import { useEffect } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { GestureRoot } from '@/platform/gestureRoot';
import { KeyboardProvider } from '@/platform/keyboard';
import { SessionProvider } from '@/session/provider';
import { TraineeQueryClientProvider } from '@/session/query/queryProvider';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { MotionPreference } from '@/ui/kit/motion';
import { APP_FONTS } from '@/ui/kit/theme/fonts';
import { ThemeProvider } from '@/ui/kit/theme/themeProvider';
import { AppNavigator } from './appNavigator';
import { SESSION_FEATURES } from './sessionFeatures';

/** Mounted once for the life of the app. Without its fonts the app goes on in the system's. */
export function RootLayout() {
  // A failed load leaves `loaded` false, so `fontsReady` below counts an error as ready too: false
  // with null gives false, false with an error gives true.
  const [loaded, fontError] = useFonts(APP_FONTS);
  // Keyed on the error, so rendering again with the same one does not log it twice.
  useEffect(() => {
    if (fontError) console.warn('[fonts] app fonts failed to load; using system fonts', fontError);
  }, [fontError]);

  return (
    <GestureRoot {...RTL_ATTRIBUTE} style={[{ flex: 1 }, RTL_ROOT_STYLE]}>
      <MotionPreference />
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <KeyboardProvider>
          <ThemeProvider>
            <TraineeQueryClientProvider>
              <SessionProvider features={SESSION_FEATURES}>
                <AppNavigator fontsReady={loaded || fontError !== null} />
              </SessionProvider>
            </TraineeQueryClientProvider>
          </ThemeProvider>
        </KeyboardProvider>
      </SafeAreaProvider>
    </GestureRoot>
  );
}
