/*
 * Fills the background of the ready screen with a picture of the chosen mode, in one of two ways
 * depending on `sex`. For 'f', full photos lie on top of each other and crossfade when `mode`
 * changes. Otherwise cut-out figures stand in a scene and follow `wheel` directly, so they can be
 * halfway between two modes. All pictures stay mounted in both cases.
 */
import { useEffect } from 'react';
import { useWindowDimensions, View } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { ACTIVITY_MODES, type ActivityMode } from '@/domain/walks/activityModes';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import type { Scheme } from '@/ui/kit/theme/tokens';
import { useScheme } from '@/ui/kit/theme/useColors';
import { Cutout, WALK_FIGURES, WalkScene } from './walkScene';

const PHOTOS: Record<Scheme, Record<ActivityMode, ImageId>> = {
  light: {
    walk: 'activity/ready-walk-female.webp',
    run: 'activity/ready-run-female.webp',
    cycle: 'activity/ready-cycle-female.webp',
  },
  dark: {
    walk: 'activity/ready-walk-female-dark.webp',
    run: 'activity/ready-run-female-dark.webp',
    cycle: 'activity/ready-cycle-female-dark.webp',
  },
};

interface ModeBackdropProps {
  mode: ActivityMode;
  sex: 'f' | 'm';
  visible: boolean;
  /**
   * Position in units of the index in `ACTIVITY_MODES`: 1 is the second mode, 0.5 halfway between
   * the first two. The photos don't use it.
   */
  wheel: SharedValue<number>;
}

/** Shows what is about to begin, behind the whole screen. */
export function ActivityModeBackdrop({ mode, sex, visible, wheel }: ModeBackdropProps) {
  const scheme = useScheme();
  if (sex === 'f') {
    return (
      <View className="pointer-events-none absolute inset-0">
        {ACTIVITY_MODES.map((each) => (
          <Photo key={each} source={PHOTOS[scheme][each]} active={visible && each === mode} />
        ))}
      </View>
    );
  }
  const figures = ACTIVITY_MODES.map((each, index) => (
    <WheelFigure key={each} source={WALK_FIGURES[scheme][each]} index={index} wheel={wheel} />
  ));
  return <WalkScene figures={figures} visible={visible} />;
}

const CROSSFADE = { duration: 450, easing: Easing.inOut(Easing.quad) };

function Photo({ source, active }: { source: ImageId; active: boolean }) {
  const still = useReducedMotionPref();
  // Starts at its target, so the photo that is active on mounting is there at once; only later
  // changes fade.
  const shown = useSharedValue(active ? 1 : 0);
  useEffect(() => {
    const target = active ? 1 : 0;
    shown.set(still ? target : withTiming(target, CROSSFADE));
  }, [shown, active, still]);
  const style = useAnimatedStyle(() => ({ opacity: shown.get() }));
  return (
    <AnimatedView className="absolute inset-0" style={style}>
      <BlurImage source={source} className="flex-1" />
    </AnimatedView>
  );
}

/** Radians between two figures on the wheel. */
const SWEEP = 0.674;
const TILT_DEGREES = 13;
/** The share of the window by which the next figure stands aside. */
const REACH = 0.62;

interface WheelFigureProps {
  source: ImageId;
  index: number;
  wheel: SharedValue<number>;
}

function WheelFigure({ source, index, wheel }: WheelFigureProps) {
  const { width } = useWindowDimensions();
  const still = useReducedMotionPref();
  // Chosen so that a figure one full step away stands exactly `REACH` of the width aside: at a
  // width of 400 that is 248, with a radius of about 397.
  const radius = (width * REACH) / Math.sin(SWEEP);
  const style = useAnimatedStyle(() => {
    const offset = index - wheel.get();
    // With reduced motion nothing moves; the figure nearest to the wheel is shown whole. At 0.7,
    // index 1 is visible and index 0 is not.
    if (still) return { opacity: Math.abs(offset) < 0.5 ? 1 : 0, transform: [] };
    // Held between -1 and 1, so figures further off wait unseen at the edge of the arc. At a width
    // of 400, half a step gives an opacity of 0.75, about 131 aside, 22 down and a tilt of 6.5
    // degrees.
    const turn = -Math.min(1, Math.max(-1, offset));
    const angle = turn * SWEEP;
    return {
      opacity: 1 - turn * turn,
      transform: [
        { translateX: radius * Math.sin(angle) },
        { translateY: radius * (1 - Math.cos(angle)) },
        { rotate: `${turn * TILT_DEGREES}deg` },
      ],
    };
  });
  return (
    <AnimatedView className="absolute inset-0" style={style}>
      <Cutout source={source} />
    </AnimatedView>
  );
}
