/*
 * Lets a native showreel cover the launch while the app mounts behind it. Claiming the showreel
 * hides the launch screen and sets the time at which the children mount. Once they are mounted and
 * `ready` is true, `StartWhenCalm` starts the finish, which brings the app to its full size and
 * marks it landed. A failed claim reveals the app at once, and a timer lands it if the finish
 * doesn't come through.
 */
import { hideAsync } from 'expo-splash-screen';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, View } from 'react-native';
import { scheduleOnRN } from 'react-native-worklets';
import { markAppLanded } from '@/ui/chrome/appLanded';
import {
  ARRIVE_ORIGIN,
  SHOWREEL_EXIT_MS,
  SHOWREEL_SCORE_MS,
  SPLASH_MOTIONS,
  umoShowreel,
} from './splashVariants';
import { CALM_WAIT_MAX_MS, StartWhenCalm } from './startWhenCalm';

const SHOWREEL_EXIT_BREATH = 0.18;
/**
 * The app waits through the first 18 % of the exit and uses the other 82 % to come to rest, so
 * both end together.
 */
const PUSH_AT_MS = SHOWREEL_EXIT_MS * SHOWREEL_EXIT_BREATH;
const PUSH_MS = SHOWREEL_EXIT_MS - PUSH_AT_MS;
const REVEAL_AT_MS = 1600;
/**
 * Longer than the score, the calm wait and the exit together, so it runs out only when something
 * hangs.
 */
const FINISH_MAX_MS = SHOWREEL_SCORE_MS + CALM_WAIT_MAX_MS + SHOWREEL_EXIT_MS + 1000;

const hideLaunchScreen = () => void hideAsync().catch(() => undefined);

/**
 * Being async, it turns a missing module into a rejection, which the caller handles like any
 * failed claim.
 */
async function claimShowreel() {
  if (!umoShowreel) throw new Error('no showreel in this binary');
  umoShowreel.setEnabled(true);
  return umoShowreel.claim();
}

/** The showreel plays natively over the app, which mounts late in it and comes to rest as it leaves. */
export function ShowreelGate({ ready, children }: { ready: boolean; children: ReactNode }) {
  const [scale] = useState(() => new Animated.Value(SPLASH_MOTIONS.showreel.arriveFromScale));
  const [still, setStill] = useState(false);
  const [revealed, setRevealed] = useState(false);
  const [finishing, setFinishing] = useState(false);
  const claimed = useRef(false);

  useEffect(() => {
    // The showreel is claimed once per mounted gate. If the effect runs again, the first run's
    // cleanup has already dropped its reveal, so the app is shown right away.
    if (claimed.current) {
      setRevealed(true);
      return;
    }
    claimed.current = true;
    let gone = false;
    let reveal: ReturnType<typeof setTimeout> | undefined;
    claimShowreel().then(
      (showreel) => {
        if (gone) return;
        hideLaunchScreen();
        setStill(showreel.still);
        // Counted from the showreel's own start: with 400 ms gone the app mounts in 1200 ms, with
        // 1700 ms gone at once.
        reveal = setTimeout(() => setRevealed(true), Math.max(0, REVEAL_AT_MS - showreel.elapsedMs));
      },
      () => {
        hideLaunchScreen();
        if (!gone) setRevealed(true);
      },
    );
    return () => {
      gone = true;
      clearTimeout(reveal);
    };
  }, []);

  useEffect(() => {
    if (!finishing) return;
    // Also lands the app when `finish` rejects or there is no showreel, since neither of those
    // clears this timer.
    const giveUp = setTimeout(() => {
      umoShowreel?.dismiss();
      scale.setValue(1);
      markAppLanded();
    }, FINISH_MAX_MS);
    umoShowreel?.finish().then(
      () => {
        clearTimeout(giveUp);
        Animated.timing(scale, {
          toValue: 1,
          delay: PUSH_AT_MS,
          duration: PUSH_MS,
          easing: Easing.bezier(0.2, 0.8, 0.2, 1),
          useNativeDriver: true,
        }).start();
        // Landed is marked as the push is started, not when it ends.
        markAppLanded();
      },
      () => undefined,
    );
    return () => clearTimeout(giveUp);
  }, [finishing, scale]);

  // The children aren't mounted yet; a plain ground stands in.
  if (!revealed) return <View className="flex-1 bg-splash-floor" />;
  return (
    <Animated.View
      style={{ flex: 1, transformOrigin: ARRIVE_ORIGIN, transform: [{ scale: still ? 1 : scale }] }}
    >
      {children}
      {ready && !finishing && (
        <StartWhenCalm
          start={() => {
            'worklet';
            // The start runs as a worklet, and React state can only be set from the RN thread.
            scheduleOnRN(setFinishing, true);
          }}
        />
      )}
    </Animated.View>
  );
}
