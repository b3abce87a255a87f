/*
 * Draws the sheet at the foot of the screen: the dots with the skip control, the copy of the
 * stations, and one set of buttons that gives way to another on the last leg. Two things steer it.
 * The step, which counts from 1, decides what is sealed and what takes touches, while progress,
 * which counts from 0, moves and fades things under the finger. Whatever compares the two has to
 * subtract one from the step. Heights come from the layout, and measured copy heights are reported
 * back through a callback.
 */
import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';
import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { type ReactNode, useEffect, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { CarouselDots } from '@/ui/kit/carouselDots';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sealed } from '@/ui/kit/sealed';
import { Text } from '@/ui/kit/text/text';
import { type FadeFlag, FadeLayer } from './fade';
import { DOTS_HEIGHT, FOOT_HEIGHT, type PrefaceLayout, SHEET_TOP_INSET } from './layout';
import { usePrefaceMotion } from './motionContext';
import { slideOffset, span, stationValue } from './sceneMath';
import { sceneShadow } from './shadow';
import {
  BODY_TYPE_SCALE,
  isShortPrefaceScreen,
  type PerStation,
  PREFACE_LAST_STEP,
  PREFACE_STEPS,
  type PrefaceStep,
  TITLE_TYPE_SCALE,
} from './stations';

/**
 * The negative drop throws the shadow upwards, onto the scene above the sheet.
 */
const SHADOW = sceneShadow({ drop: -14, blur: 44, opacity: 0.16 });
/** The row of dots is as high as the skip control's touch target, half of it over its own edges. */
const SKIP_HEIGHT = 44;
/**
 * Taken off the padding above the row and off the gap below it. The 44 points of the row thus take
 * up only DOTS_HEIGHT in the sheet, and the copy stands where it would without the larger touch
 * target.
 */
const OVERHANG = (SKIP_HEIGHT - DOTS_HEIGHT) / 2;

interface PrefaceSheetProps {
  step: PrefaceStep;
  layout: PrefaceLayout;
  veil: SharedValue<number>;
  fading: FadeFlag;
  /**
   * Called for the copy of every station, not only the shown one, as all of them stay mounted.
   */
  onCopyMeasure: (station: PrefaceStep, height: number) => void;
  onBack: () => void;
  onForward: () => void;
  onSkip: () => void;
  onSignIn: () => void;
  onStart: () => void;
}

/** What the welcome says and where it leads. Its controls give way to the last station's under the finger. */
export function PrefaceSheet({ step, layout, veil, fading, ...actions }: PrefaceSheetProps) {
  const { progress } = usePrefaceMotion();
  // Squared, so the copy fades ahead of the veil: at a veil of 0.5 it shows at 0.25.
  const copyFade = useAnimatedStyle(() => ({ opacity: veil.get() ** 2 }));
  return (
    <View
      className="absolute inset-x-0 bottom-0 rounded-t-3xl bg-card px-5.5"
      style={{ height: layout.sheetHeight, paddingTop: SHEET_TOP_INSET - OVERHANG, boxShadow: SHADOW }}
    >
      <View className="items-center justify-center" style={{ height: SKIP_HEIGHT }}>
        <CarouselDots count={PREFACE_STEPS.length} activeIndex={step - 1} progress={progress} />
        <PrefaceSkip step={step} onSkip={actions.onSkip} />
      </View>
      <FadeLayer
        aria-live="polite"
        flag={fading}
        className="-mx-5.5 overflow-hidden"
        style={[{ height: layout.copyHeight, marginTop: layout.copyGap - OVERHANG }, copyFade]}
      >
        {PREFACE_STEPS.map((station) => (
          <StationCopy
            key={station}
            station={station}
            shown={station === step}
            onMeasure={actions.onCopyMeasure}
          />
        ))}
      </FadeLayer>
      <View className="justify-end" style={{ height: FOOT_HEIGHT }}>
        <FinalActions step={step} onSignIn={actions.onSignIn} onStart={actions.onStart} />
        <Navigation step={step} onBack={actions.onBack} onForward={actions.onForward} />
      </View>
    </View>
  );
}

/** From 0 at the third station to 1 at the last. */
function lastMove(progress: number): number {
  'worklet';
  // The outgoing and the incoming controls both run on this one value, which keeps their crossing
  // in step.
  return span(progress, 2, 3);
}

function leavingOpacity(progress: number): number {
  'worklet';
  // Gone at 0.45 of the last leg, which is progress 2.45. At 2.2 it is about 0.56.
  return 1 - span(lastMove(progress), 0, 0.45);
}

/**
 * The fade follows the drag, but the seal waits for the step, so a drag that is let go halfway and
 * returns finds the control still working.
 */
function PrefaceSkip({ step, onSkip }: { step: PrefaceStep; onSkip: () => void }) {
  const { progress } = usePrefaceMotion();
  const fade = useAnimatedStyle(() => ({ opacity: leavingOpacity(progress.get()) }));
  return (
    <Sealed when={step === PREFACE_LAST_STEP} className="absolute inset-y-0 end-0">
      <AnimatedView style={fade}>
        <Button variant="ghost" size="text" textClassName="text-muted-foreground" onPress={onSkip}>
          {t('onboarding:preface.skip')}
        </Button>
      </AnimatedView>
    </Sealed>
  );
}

interface StationCopyProps {
  station: PrefaceStep;
  shown: boolean;
  onMeasure: (station: PrefaceStep, height: number) => void;
}

/**
 * The copies lie on top of each other at the same place and are told apart by their sideways shift
 * alone; the layer around them clips what stands outside. The measured height includes the bottom
 * padding and is not touched by the shift, since transforms do not change layout. A short window
 * picks other text classes, so a change of window height can bring a new measure.
 */
function StationCopy({ station, shown, onMeasure }: StationCopyProps) {
  const { progress, slideWidth } = usePrefaceMotion();
  const short = isShortPrefaceScreen(useWindowDimensions().height);
  // With a slide width of 400 and progress 1.5, the second station's copy is at 200, on its way
  // out to the right, and the third's at -200, coming in from the left.
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateX: slideOffset(progress.get(), station - 1, slideWidth) }],
  }));
  return (
    <Sealed when={!shown} className="pointer-events-none absolute inset-x-5.5 top-0">
      <AnimatedView
        className="gap-2.5 pb-4"
        style={slide}
        onLayout={({ nativeEvent }) => onMeasure(station, nativeEvent.layout.height)}
      >
        <Text
          variant="heading"
          maxFontSizeMultiplier={TITLE_TYPE_SCALE}
          className={cn('text-center', short && 'text-preface-title-short')}
        >
          {t(`onboarding:preface.titles.${station}`)}
        </Text>
        <Text
          maxFontSizeMultiplier={BODY_TYPE_SCALE}
          className={cn(
            'text-center text-muted-foreground',
            short ? 'text-preface-body-short' : 'text-preface-body',
          )}
        >
          {t(`onboarding:preface.bodies.${station}`)}
        </Text>
      </AnimatedView>
    </Sealed>
  );
}

/**
 * At the first station the back button is dimmed and not removed, so it keeps its room in the row
 * and the forward button stays at the other end. Halfway to the second it is at 0.64.
 */
const BACK_OPACITY: PerStation = [0.28, 1, 1, 1];
const BACK_SIZE = 52;

/**
 * The next station waits on the left, so forward carries the left arrow and back the right one.
 */
function Navigation({
  step,
  onBack,
  onForward,
}: {
  step: PrefaceStep;
  onBack: () => void;
  onForward: () => void;
}) {
  const { progress } = usePrefaceMotion();
  // The row climbs by the whole height of the foot over the last leg, but has faded before it is
  // halfway, while the final actions rise from below.
  const leave = useAnimatedStyle(() => ({
    opacity: leavingOpacity(progress.get()),
    transform: [{ translateY: -FOOT_HEIGHT * lastMove(progress.get()) }],
  }));
  const backFade = useAnimatedStyle(() => ({ opacity: stationValue(progress.get(), BACK_OPACITY) }));
  // The row lies over the final actions, being absolute and drawn after them. Faded out it would
  // still catch their touches, so at the last step it lets them through.
  const over = step === PREFACE_LAST_STEP;
  return (
    <Sealed when={over} className={cn('absolute inset-x-0 bottom-0', over && 'pointer-events-none')}>
      <AnimatedView className="flex-row items-center justify-between" style={leave}>
        <Sealed when={step === 1} className={cn(step === 1 && 'pointer-events-none')}>
          <AnimatedView style={backFade}>
            <GlassIconButton
              size={BACK_SIZE}
              fallbackIcon={<Icon as={ArrowRightIcon} size={22} />}
              accessibilityLabel={t('common:actions.back')}
              onPress={onBack}
            />
          </AnimatedView>
        </Sealed>
        <GlassPillButton
          variant="activity"
          tone="ink"
          width="hug"
          label={t('onboarding:preface.forward')}
          icon={ArrowLeftIcon}
          glyphSide="trailing"
          onPress={onForward}
        />
      </AnimatedView>
    </Sealed>
  );
}

/** A second quick press on the forward button would fall on what takes its place. */
const QUIET_MS = 400;

/**
 * Turns true only after `here` has held for QUIET_MS, and false again once it ends. Leaving after
 * 150 ms clears the timer, so a short visit never counts as an arrival, and each return waits the
 * full time anew.
 */
function useQuietArrival(here: boolean): boolean {
  const [arrived, setArrived] = useState(false);
  useEffect(() => {
    // Nothing to reset here: the cleanup of the run before has already set it to false.
    if (!here) return;
    const timer = setTimeout(() => setArrived(true), QUIET_MS);
    return () => {
      clearTimeout(timer);
      setArrived(false);
    };
  }, [here]);
  return arrived;
}

/**
 * Stays mounted at every step. The buttons rise with progress and can be seen before they can be
 * used, as both the seal and the touches wait for the quiet time after the last step is reached.
 */
function FinalActions({
  step,
  onSignIn,
  onStart,
}: {
  step: PrefaceStep;
  onSignIn: () => void;
  onStart: () => void;
}) {
  const ready = useQuietArrival(step === PREFACE_LAST_STEP);
  return (
    <Sealed when={!ready} className={cn('gap-2.5', !ready && 'pointer-events-none')}>
      <Rise lag={0.18}>
        <GlassPillButton variant="activity" label={t('onboarding:welcome.signIn')} onPress={onSignIn} />
      </Rise>
      <Rise lag={0}>
        <GlassPillButton
          variant="activity"
          tone="ink"
          label={t('onboarding:welcome.start')}
          onPress={onStart}
        />
      </Rise>
    </Sealed>
  );
}

/** Brings an action up into the foot on the way to the last station. */
function Rise({ lag, children }: { lag: number; children: ReactNode }) {
  const { progress } = usePrefaceMotion();
  const style = useAnimatedStyle(() => {
    // The lag holds an action back for a share of the last leg, yet both end together. At progress
    // 2.5 the one without lag has come 0.5 of the way and shows at 0.38; the one with 0.18 has
    // come 0.39 and shows at 0.22.
    const arrived = span(lastMove(progress.get()), lag, 1);
    return {
      opacity: span(arrived, 0.25, 0.9),
      transform: [{ translateY: FOOT_HEIGHT * (1 - arrived) }],
    };
  });
  return <AnimatedView style={style}>{children}</AnimatedView>;
}
