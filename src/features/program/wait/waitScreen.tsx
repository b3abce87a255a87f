/*
 * Puts the whole wait together: the ring and its heading, a landscape behind them when fullscreen,
 * and what is revealed at the end. One frame clock feeds the ring and the landscape, and stops
 * when nothing is playing or motion is reduced. Passing `reveal` first fades the ring and heading
 * out; only when that has finished do the new heading and content mount. Turning `waiting` off
 * fades whatever is there, but unmounts nothing here.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { FadeIn, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useStableBottomInset, useStableTopInset } from '@/ui/chrome/stableInsets';
import { useFrameClock } from '@/ui/chrome/useFrameClock';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { useFade } from '@/ui/scene/useFade';
import { WAIT_FADE_MS, WAIT_SWAP_IN_MS, WAIT_SWAP_OUT_MS } from './timeline';
import { ProgramWaitGround } from './waitGround';
import { ProgramWaitHeading } from './waitHeading';
import { ProgramWaitRing, RING_SIZE } from './waitRing';

const FADE = { duration: WAIT_FADE_MS };
const PADDING = { top: 76, bottom: 26 };

export interface WaitReveal {
  heading: string;
  /** Fills the room under the heading. */
  content: ReactNode;
}

interface ProgramWaitScreenProps {
  heading: string;
  /** The screen is there; turned off, it fades. */
  waiting: boolean;
  /** The landscape comes up, and the pieces move. Both begin at once unless somebody says when. */
  rising?: boolean;
  playing?: boolean;
  /** Over the whole window, with a landscape; otherwise it takes the place of a page's content. */
  fullscreen?: boolean;
  /** Takes over from the ring when the wait is over. */
  reveal?: WaitReveal;
  testID?: string;
}

/** Shown while a programme is built or loaded, and while a workout opens. */
export function ProgramWaitScreen({
  heading,
  waiting,
  rising = true,
  playing = true,
  fullscreen = false,
  reveal,
  testID,
}: ProgramWaitScreenProps) {
  const still = useReducedMotionPref();
  const clock = useFrameClock(playing && !still);
  const fade = useFade(waiting, FADE);
  const topInset = useStableTopInset();
  const bottomInset = useStableBottomInset();
  // The insets count only over the whole window: with a top inset of 50 the ring starts at 126,
  // inside a page at 76.
  const paddingTop = PADDING.top + (fullscreen ? topInset : 0);
  const paddingBottom = PADDING.bottom + (fullscreen ? bottomInset : 0);
  const { leaving, revealed } = useHandOver(reveal);
  // Makes the wait one element that is read out as its heading. It is dropped once something is
  // revealed, because an accessible parent would hide the controls inside that content from a
  // screen reader.
  const announced = {
    accessible: true,
    role: 'status',
    'aria-label': heading,
    'aria-live': 'polite',
  } as const;
  return (
    <View testID={testID} className={cn('flex-1 overflow-hidden', fullscreen && 'bg-background')}>
      {fullscreen && <ProgramWaitGround clock={clock} waiting={waiting} rising={rising} still={still} />}
      <AnimatedView
        {...(!revealed && announced)}
        className="flex-1 items-center gap-9.5 px-6"
        style={[{ paddingTop, paddingBottom }, fade]}
      >
        {fullscreen && <Halo ringTop={paddingTop} />}
        {revealed ? (
          <>
            <ProgramWaitHeading
              key={revealed.heading}
              text={revealed.heading}
              playing={playing}
              still={still}
            />
            <AnimatedView entering={FadeIn.duration(WAIT_SWAP_IN_MS)} className="w-full flex-1">
              {revealed.content}
            </AnimatedView>
          </>
        ) : (
          <AnimatedView className="w-full items-center gap-9.5" style={leaving}>
            <ProgramWaitRing clock={clock} still={still} />
            <ProgramWaitHeading key={heading} text={heading} playing={playing} still={still} />
          </AnimatedView>
        )}
      </AnimatedView>
    </View>
  );
}

/** The ring fades away before what is revealed takes its place. */
function useHandOver(reveal: WaitReveal | undefined) {
  // The effect hangs on whether there is a reveal, not on the object, so a new object on each
  // render doesn't start the fade again.
  const isDue = reveal !== undefined;
  const [isOver, setOver] = useState(false);
  // Set back while rendering, so a later reveal has to fade the ring out anew and can't appear at
  // once.
  if (isOver && !isDue) setOver(false);
  const opacity = useSharedValue(1);
  useEffect(() => {
    // Writing 1 also cancels a fade under way, and brings back the ring if the reveal is
    // withdrawn.
    if (!isDue) return opacity.set(1);
    const end = (finished?: boolean) => {
      'worklet';
      // A cancelled fade ends with `finished` false and must not hand over. The callback runs on
      // the UI thread, so the state is set by way of scheduleOnRN.
      if (finished) scheduleOnRN(setOver, true);
    };
    opacity.set(withTiming(0, { duration: WAIT_SWAP_OUT_MS }, end));
  }, [isDue, opacity]);
  return {
    leaving: useAnimatedStyle(() => ({ opacity: opacity.get() })),
    revealed: isOver ? reveal : undefined,
  };
}

const HALO = { width: 560, height: 470 };
/**
 * The halo's middle lies 470 / 2 - 122 = 113 below the ring's centre, towards the heading.
 */
const HALO_ABOVE_RING_CENTRE = 122;

/** Calms the landscape behind the ring and the words. */
function Halo({ ringTop }: { ringTop: number }) {
  const ground = useSemanticColor('background');
  const shape = `ellipse ${HALO.width / 2}px ${HALO.height / 2}px at 50% 50%`;
  // Clear at 76% of each radius, about 213 across and 179 down, so the fade ends before the top
  // and bottom edges of the box.
  const stops = `${withAlpha(ground, 0.42)}, ${withAlpha(ground, 0.16)} 56%, ${withAlpha(ground, 0)} 76%`;
  return (
    <View
      {...DECORATIVE}
      className="pointer-events-none absolute inset-x-0"
      style={{
        height: HALO.height,
        top: ringTop + RING_SIZE / 2 - HALO_ABOVE_RING_CENTRE,
        backgroundImage: `radial-gradient(${shape}, ${stops})`,
      }}
    />
  );
}
