/*
 * Stacks the pieces of the stations into one scaled composition and fades the whole by the veil.
 * The first render holds only the grounds and the props; the rest follows in a deferred one.
 * Source order is stacking order: chips, plan card and ring lie beneath the props, spark and board
 * above them. Inside, the motion context is provided anew with the layout's slide width, and Lift
 * moves all the pieces together while the grounds stay put.
 */
import { type ReactNode, useDeferredValue } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { PASS_TOUCHES, PASSING_TOUCHES } from '@/ui/kit/press/touches';
import { PrefaceBoard } from './board';
import { PrefaceChips } from './chips';
import { type FadeFlag, FadeLayer } from './fade';
import { PrefaceGrounds } from './grounds';
import { COMPOSITION, type PrefaceLayout } from './layout';
import { PrefaceMotionContext, usePrefaceMotion } from './motionContext';
import { PrefacePlanCard } from './planCard';
import { PrefaceProps } from './props';
import { PrefaceRing } from './ring';
import { afterFirstSlide, stationValue } from './sceneMath';
import { PrefaceSpark } from './spark';
import type { PerStation, PrefaceStep } from './stations';

interface PrefaceSceneProps {
  step: PrefaceStep;
  layout: PrefaceLayout;
  veil: SharedValue<number>;
  fading: FadeFlag;
  /** The first station is in view, and may move. */
  firstMoves: boolean;
}

/**
 * The picture above the sheet, with the pieces of all four stations. It tells what the sheet says in words, so screen
 * readers pass it by.
 */
export function PrefaceScene({ step, layout, veil, fading, firstMoves }: PrefaceSceneProps) {
  const { width } = useWindowDimensions();
  // Handed on below with only slideWidth replaced, so the pieces share the same progress, lean and
  // clock as the rest of the screen.
  const motion = usePrefaceMotion();
  // The first station comes before the pieces of those behind it.
  const isWhole = useDeferredValue(true, false);
  const fade = useAnimatedStyle(() => ({ opacity: veil.get() }));
  // Centred in the window and scaled about the middle of its top edge, so it stays centred and its
  // top stays at layout.top at any scale. On a window narrower than the composition, left is
  // negative and the outer view clips both sides.
  const composition = {
    left: (width - COMPOSITION.width) / 2,
    top: layout.top,
    width: COMPOSITION.width,
    height: COMPOSITION.height,
    transform: [{ scale: layout.scale }],
    transformOrigin: 'top',
  };
  return (
    <View
      {...LTR_ATTRIBUTE}
      {...DECORATIVE}
      className="absolute inset-x-0 top-0 overflow-hidden bg-card dark:bg-background"
      style={[LTR_LAYOUT_STYLE, { height: layout.sceneHeight }]}
    >
      <FadeLayer flag={fading} className="absolute inset-0" style={fade}>
        <PrefaceGrounds height={layout.sceneHeight} starsRun={firstMoves} />
        <View className="absolute" style={[PASS_TOUCHES, composition]}>
          <PrefaceMotionContext value={{ ...motion, slideWidth: layout.slideWidth }}>
            <Lift slack={layout.slack}>
              {isWhole && (
                <>
                  <PrefaceChips />
                  <PrefacePlanCard step={step} />
                  <PrefaceRing />
                </>
              )}
              <PrefaceProps umoBoost={layout.umoBoost} umoMoves={firstMoves} />
              {isWhole && (
                <>
                  <PrefaceSpark />
                  <PrefaceBoard step={step} />
                </>
              )}
            </Lift>
          </PrefaceMotionContext>
        </View>
      </FadeLayer>
    </View>
  );
}

/**
 * Added on the last leg only: 0 up to progress 2, 20 at 2.5 and 40 at 3.
 */
const BOARD_DROP: PerStation = [0, 0, 0, 40];

/** The coach stands right above the sheet. What follows him hangs in the middle of the room. */
function Lift({ slack, children }: { slack: number; children: ReactNode }) {
  const { progress } = usePrefaceMotion();
  const lift = useAnimatedStyle(() => {
    // Held at 1, since afterFirstSlide runs on to 3 and would lift by the slack again at every
    // station. With a slack of 60 the pieces move by 0 at the start, -15 at progress 0.625 and -30
    // from 1 on; at 3 the drop makes that +10.
    const risen = Math.min(1, afterFirstSlide(progress.get()));
    return { transform: [{ translateY: stationValue(progress.get(), BOARD_DROP) - (slack / 2) * risen }] };
  });
  return (
    <AnimatedView {...PASSING_TOUCHES} className="absolute inset-0" style={lift}>
      {children}
    </AnimatedView>
  );
}
