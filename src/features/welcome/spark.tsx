/*
 * Draws two stars that slide and pop in with the last station, the larger one turning once after
 * landing. Slide and pop follow progress and so run backwards with a drag, while the turn is a
 * timed animation set off by crossing LANDED.
 */
import { StarFourIcon } from 'phosphor-react-native/src/icons/StarFour';
import {
  Easing,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { CONSTRAINED_DEVICE } from '@/ui/kit/ambient';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { usePrefaceMotion } from './motionContext';
import { easeOutBack, presence, slideOffset } from './sceneMath';
import { LANDED } from './stations';

const TURN = { duration: 1200, easing: Easing.bezier(0.45, 0, 0.25, 1) };
const TURN_DELAY_MS = 180;
/**
 * Added at the middle of the turn, where the sine is 1; at either end it adds nothing.
 */
const SWELL = 0.08;

/** Two stars at the corner of the last station's board. */
export const PrefaceSpark = () => (
  <>
    <Star left={-4} top={35} size={24} lag={0.4} turns />
    <Star left={7} top={13} size={8} lag={0.52} />
  </>
);

interface StarProps {
  left: number;
  top: number;
  size: number;
  lag: number;
  /** Whether it turns once when the board has landed. */
  turns?: boolean;
}

function Star({ left, top, size, lag, turns = false }: StarProps) {
  const { progress, slideWidth } = usePrefaceMotion();
  const still = useReducedMotionPref() || CONSTRAINED_DEVICE;
  // Rests at 1, a full 360 degrees, which looks the same as 0. The jump back to 0 before a turn is
  // therefore not seen.
  const turn = useSharedValue(1);
  useAnimatedReaction(
    () => turns && !still && progress.get() >= LANDED,
    (landed, before) => {
      if (landed === before) return;
      // Must come before the animation, which starts from the current value and would otherwise
      // run from 1 to 1. On leaving, setting 1 ends a turn still under way.
      turn.set(landed ? 0 : 1);
      if (landed) turn.set(withDelay(TURN_DELAY_MS, withTiming(1, TURN)));
    },
  );
  const place = useAnimatedStyle(() => {
    // A lag of 0.4 starts the pop at progress 2.4; at 2.7 it is already at 1.11, before it settles
    // at 1.
    const pop = Math.max(0, easeOutBack(presence(progress.get(), 3, lag)));
    return {
      transform: [
        { translateX: slideOffset(progress.get(), 3, slideWidth) },
        { rotate: `${360 * turn.get()}deg` },
        { scale: pop * (1 + SWELL * Math.sin(Math.PI * turn.get())) },
      ],
    };
  });
  return (
    <AnimatedView className="pointer-events-none absolute opacity-90" style={[{ left, top }, place]}>
      <Icon as={StarFourIcon} weight="fill" size={size} className="text-brand" />
    </AnimatedView>
  );
}
