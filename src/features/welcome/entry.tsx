/*
 * Sends a signed-in trainee on to the interview step still open, or else shows the welcome. The
 * welcome takes its step and position from the pager and its clock and lean from the drift, and
 * hands them down as shared values through a context. Measurements come back the other way: the
 * sheet reports its copy heights, and they feed the layout that both scene and sheet receive.
 */
import { Redirect, useIsFocused, useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions, View, type ViewInstance } from 'react-native';
import { onboardingStepForKycStep, STEP } from '@/domain/intake/steps';
import { DragAcross } from '@/platform/dragAcross';
import { analytics } from '@/session/analytics/tracker';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import { useStableBottomInset, useStableTopInset } from '@/ui/chrome/stableInsets';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { useTilt } from '@/ui/chrome/useTilt';
import { CONSTRAINED_DEVICE } from '@/ui/kit/ambient';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { useDragWithoutClick } from '@/ui/kit/press/useDragWithoutClick';
import { type CopyHeights, prefaceLayout } from './layout';
import { PrefaceMotionContext } from './motionContext';
import { PrefaceScene } from './scene';
import { PrefaceSheet } from './sheet';
import { PREFACE_LAST_STEP, type PrefaceStep } from './stations';
import { usePrefaceDrift } from './usePrefaceDrift';
import { usePrefacePager } from './usePrefacePager';

/** The app's first page: the welcome, or the open interview of a trainee who is signed in. */
export function OnboardingEntry() {
  const signedIn = useSession().state.status === 'authenticated';
  const { data } = useBootstrap();
  // Null until the bootstrap data is there, so a signed-in trainee may see the welcome first and
  // be redirected once it arrives.
  const openStep = signedIn && data ? onboardingStepForKycStep(data.kycStep) : null;
  if (openStep) return <Redirect href={{ pathname: '/onboarding', params: { step: openStep } }} />;
  return <PrefaceScreen />;
}

/** Four stations that show what the coach does, with the way to sign-in always one press away. */
export function PrefaceScreen() {
  const router = useRouter();
  const { width, height } = useWindowDimensions();
  const topInset = useStableTopInset();
  const bottomInset = useStableBottomInset();
  const [copyHeights, setCopyHeights] = useState<CopyHeights>({});
  const layout = prefaceLayout({ width, height, topInset, bottomInset, copyHeights });

  const pager = usePrefacePager();
  const { step, progress, target, veil, fading } = pager;
  const screen = useRef<ViewInstance>(null);
  useDragWithoutClick(screen, pager.moved);
  // The first station passes no handler, since step − 1 would be 0, which is no station.
  useSystemBack(step === 1 ? undefined : () => pager.goTo(step - 1));

  const focused = useIsFocused();
  const still = useReducedMotionPref();
  const afloat = !still && !CONSTRAINED_DEVICE;
  // Preference and device switch the drift off, whereas losing focus only pauses it.
  const { clock, leanX, leanY, tilt } = usePrefaceDrift({ off: !afloat, paused: !focused });
  useTilt(tilt, afloat && focused);

  // Runs on mount too, so the first station is counted. New copy heights render the screen again
  // but leave `step` alone, so they add no view.
  useEffect(() => {
    analytics.track('welcome_slide_viewed', { slide: `preface_${step}` });
  }, [step]);

  // A change of less than one point returns the same object, so React sees no new state and
  // measuring cannot loop with layout: 150.6 after 150 is dropped, 171.2 is stored. The updater
  // form keeps heights that several stations report together.
  const measureCopy = (station: PrefaceStep, measured: number) =>
    setCopyHeights((known) =>
      Math.abs(measured - (known[station] ?? 0)) < 1 ? known : { ...known, [station]: measured },
    );

  return (
    <PrefaceMotionContext value={{ progress, target, clock, leanX, leanY, slideWidth: width }}>
      <DragAcross gesture={pager.drag}>
        <View ref={screen} className="flex-1 overflow-hidden bg-card">
          <PrefaceScene
            step={step}
            layout={layout}
            veil={veil}
            fading={fading}
            firstMoves={!still && focused && step === 1}
          />
          <PrefaceSheet
            step={step}
            layout={layout}
            veil={veil}
            fading={fading}
            onCopyMeasure={measureCopy}
            onBack={() => pager.goTo(step - 1)}
            onForward={() => pager.goTo(step + 1)}
            onSkip={() => pager.skipTo(PREFACE_LAST_STEP)}
            onSignIn={() => router.navigate('/sign-in')}
            onStart={() => router.navigate({ pathname: '/onboarding', params: { step: STEP.phone } })}
          />
        </View>
      </DragAcross>
    </PrefaceMotionContext>
  );
}
