/*
 * Fills the window with the animated splash and has the native launch screen hidden once this view
 * is laid out. One clock, `elapsed`, drives whichever canvas SPLASH_VARIANT selects, and the
 * caller's `exit` stops it. In the coin variant, the plain mark and the canvas share `coinTime`.
 * The colours come from a scheme that is fixed at mount.
 */
import { hideAsync } from 'expo-splash-screen';
import { useEffect, useState } from 'react';
import { Appearance, StyleSheet, View } from 'react-native';
import { type SharedValue, useFrameCallback, useSharedValue } from 'react-native-reanimated';
import { drawing } from '@/platform/drawing';
import { TILT_REST, useTilt } from '@/ui/chrome/useTilt';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { traineeColor } from '@/ui/kit/theme/schemeColors';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { SplashMark } from './splashMark';
import { SPLASH_VARIANT } from './splashVariants';

const HIDE_LAUNCH_SCREEN_MS = 400;
const TILT_SMOOTH_MS = 420;
const VIGNETTE = { light: 'rgba(0,70,35,0.45)', dark: 'rgba(0,0,0,0.85)' };

/**
 * Each canvas sits behind an `import()`, so loading this module does not by itself run the code of
 * either.
 */
const SplashCoinCanvas = drawing(() => import('./splashCoinCanvas'));
const SplashCanvas = drawing(() => import('./classicCanvas'));

/** Takes the launch screen away, once, when the returned function says that the same picture stands here. */
function useLaunchScreenExit(): () => void {
  const [shown, setShown] = useState(false);
  useEffect(() => {
    // The timer is the fallback: with no layout after 400 ms the launch screen goes anyway. When
    // `shown` turns true, the cleanup cancels the timer and the effect runs again, this time past
    // this branch.
    if (!shown) {
      const timer = setTimeout(() => setShown(true), HIDE_LAUNCH_SCREEN_MS);
      return () => clearTimeout(timer);
    }
    hideAsync().catch((error: unknown) => {
      console.warn('[splash] native launch screen failed to hide', error);
    });
  }, [shown]);
  // Layout may be reported more than once. Setting true again changes nothing, so the effect does
  // not hide the screen a second time.
  return () => setShown(true);
}

/** Seconds since the first frame. It stands once the splash has left, and with it all that is drawn. */
function useSplashClock(exit: SharedValue<number>): SharedValue<number> {
  const startedAt = useSharedValue(-1);
  const elapsed = useSharedValue(0);
  useFrameCallback(({ timestamp }) => {
    // The callback stays registered but writes nothing more. `exit` has to arrive at exactly 1; at
    // 0.999 the clock still runs.
    if (exit.get() === 1) return;
    // -1 marks that no frame has come yet. Timestamps are in milliseconds: a first frame at 5000
    // gives 0, and one at 5250 gives 0.25.
    if (startedAt.get() < 0) startedAt.set(timestamp);
    elapsed.set((timestamp - startedAt.get()) / 1000);
  });
  return elapsed;
}

/** The animated splash. `exit` runs from 0 to 1 while it leaves. */
export function AppSplash({ exit }: { exit: SharedValue<number> }) {
  // The launch screen has the system's scheme. The trainee's own choice is read later and must not recolour this.
  const [scheme] = useState<Scheme>(() => (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light'));
  const still = useReducedMotionPref();
  const elapsed = useSplashClock(exit);
  const coinTime = useSharedValue(0);
  const hideLaunchScreen = useLaunchScreenExit();
  const tilt = useSharedValue(TILT_REST);
  // Hooks can't be called conditionally, so `useTilt` gets this flag instead. The canvas gets null
  // for the tilt when the flag is false.
  const leans = SPLASH_VARIANT === 'coin' && !still;
  useTilt(tilt, leans, TILT_SMOOTH_MS);

  const ground = traineeColor('splash-ground', scheme);
  const groundEnd = traineeColor('splash-ground-end', scheme);
  const mark = traineeColor('splash-mark', scheme);

  return (
    <View
      testID="app-splash"
      onLayout={hideLaunchScreen}
      style={[StyleSheet.absoluteFill, { backgroundColor: ground }]}
    >
      {SPLASH_VARIANT === 'coin' ? (
        <>
          <SplashMark color={mark} coinTime={coinTime} />
          <SplashCoinCanvas
            elapsed={elapsed}
            coinTime={coinTime}
            tilt={leans ? tilt : null}
            exit={exit}
            scheme={scheme}
            still={still}
            groundEnd={groundEnd}
            glow={traineeColor('splash-coin-glow', scheme)}
            mark={mark}
            edge={traineeColor('splash-mark-edge', scheme)}
            shine={traineeColor('splash-mark-shine', scheme)}
            shadow={traineeColor('splash-coin-shadow', scheme)}
          />
        </>
      ) : (
        <SplashCanvas
          elapsed={elapsed}
          ground={ground}
          groundEnd={groundEnd}
          groundWarm={traineeColor('splash-ground-warm', scheme)}
          glow={traineeColor('splash-glow', scheme)}
          mark={mark}
          vignette={VIGNETTE[scheme]}
        />
      )}
    </View>
  );
}
