import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { allowSkia } from '@/platform/skia';
import { markAppLanded } from '@/ui/chrome/appLanded';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { AppSplash } from './appSplash';
import { coinExit } from './coinTimeline';
import { ARRIVE_ORIGIN, SPLASH_MOTION, umoShowreel } from './splashVariants';
import { CALM_WAIT_MAX_MS, StartWhenCalm } from './startWhenCalm';

const FALLBACK_MARGIN_MS = 250;
const REST_MS = 1000;
const { sequenceMs, settleMs, fadeMs, exitScale, arriveFromScale, drawsExit } = SPLASH_MOTION;

/** A later gate of the same process doesn't play the sequence again. */
let coveredAt: number | null = null;

function sinceFirstCover(): number {
  coveredAt ??= performance.now();
  return performance.now() - coveredAt;
}

/**
 * Covers the app with the splash until `ready` has been true once and the sequence has played. The app is laid out
 * underneath from the start and comes to rest while the cover leaves.
 */
export function CoverGate({ ready, children }: { ready: boolean; children: ReactNode }) {
  const still = useReducedMotionPref();
  const exit = useSharedValue(0);
  const [wasReady, setWasReady] = useState(ready);
  const [leaving, setLeaving] = useState(false);
  const [covering, setCovering] = useState(true);
  const [drawn, setDrawn] = useState(true);
  if (ready && !wasReady) setWasReady(true);

  useEffect(() => {
    sinceFirstCover();
    umoShowreel?.setEnabled(false);
    umoShowreel?.dismiss();
  }, []);

  useEffect(() => {
    if (!wasReady) return;
    const hold = Math.max(sequenceMs - sinceFirstCover(), settleMs);
    const leave = setTimeout(() => setLeaving(true), hold);
    // For an exit that never starts or never ends: a blocked display, an interrupted animation.
    const giveUp = setTimeout(
      () => {
        exit.set(1);
        setCovering(false);
      },
      hold + CALM_WAIT_MAX_MS + fadeMs + FALLBACK_MARGIN_MS,
    );
    return () => {
      clearTimeout(leave);
      clearTimeout(giveUp);
    };
  }, [wasReady, exit]);

  useEffect(() => {
    if (wasReady) allowSkia();
  }, [wasReady]);

  useEffect(() => {
    if (covering) return;
    markAppLanded();
    // To give a surface up that was drawn on a moment ago holds up a browser.
    const rest = setTimeout(() => setDrawn(false), REST_MS);
    return () => clearTimeout(rest);
  }, [covering]);

  /** With reduced motion it is over at once. */
  const playExit = () => {
    'worklet';
    const easing = drawsExit ? Easing.linear : Easing.inOut(Easing.cubic);
    exit.set(
      withTiming(1, { duration: fadeMs, easing }, (finished) => {
        if (finished) scheduleOnRN(setCovering, false);
      }),
    );
  };

  const coverStyle = useAnimatedStyle(() => {
    const e = exit.get();
    return {
      opacity: drawsExit ? coinExit(e).ground : 1 - e * e,
      transform: [{ scale: 1 + e * (exitScale - 1) }],
    };
  });
  const contentStyle = useAnimatedStyle(() => {
    const e = exit.get();
    const scale = drawsExit ? coinExit(e).app : arriveFromScale + e * (1 - arriveFromScale);
    return { transform: [{ scale: still ? 1 : scale }] };
  });

  return (
    <View className="flex-1">
      <AnimatedView
        aria-hidden={covering}
        className="flex-1"
        style={[{ transformOrigin: drawsExit ? ARRIVE_ORIGIN : 'center' }, contentStyle]}
      >
        {children}
      </AnimatedView>
      {drawn && (
        <AnimatedView
          accessibilityViewIsModal={covering}
          aria-hidden={!covering}
          className={cn('absolute inset-0', !covering && 'pointer-events-none')}
          style={coverStyle}
        >
          <AppSplash exit={exit} />
          {leaving && <StartWhenCalm start={playExit} />}
        </AnimatedView>
      )}
    </View>
  );
}
