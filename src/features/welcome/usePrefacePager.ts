/*
 * Moves one position between the stations by slide, skip or fade. `progress` is where the scene
 * stands, `target` the station it heads for, or −1 under the finger, and `veil` is 1 when the
 * scene is in full view. A new move sets the same shared values, which ends the running animation
 * with an unfinished callback, so the older move's next steps are dropped.
 */
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import {
  cancelAnimation,
  clamp,
  useAnimatedReaction,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useDragAcross } from '@/platform/dragAcross';
import { CONSTRAINED_DEVICE } from '@/ui/kit/ambient';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';
import { nearestIndex, rubberBand, settleIndex } from './sceneMath';
import {
  DRAG_FOLLOW,
  POSE_EASING,
  PREFACE_STEPS,
  type PrefaceStep,
  SETTLE_MIN_MS,
  SKIP_ARRIVE_MS,
  SKIP_IN_MS,
  SKIP_OUT_MS,
  SKIP_REPLAY,
  SLIDE_MS,
} from './stations';
import { useCrossFade } from './useCrossFade';

const slide = (duration: number) => {
  'worklet';
  return { duration, easing: POSE_EASING };
};

/** How long the scene takes to a station after a drag. */
export function settleMs(distance: number): number {
  'worklet';
  // A release 0.4 away from its station takes 440 ms; 0.1 would take 110 and gets 420.
  return clamp(distance * SLIDE_MS, SETTLE_MIN_MS, SLIDE_MS);
}

/**
 * Holds the welcome's one position, which the finger drags and the buttons move. With reduced motion every move is
 * over at once; a weak phone fades from station to station instead.
 */
export function usePrefacePager() {
  const { width } = useWindowDimensions();
  const still = useReducedMotionPref();
  const fades = CONSTRAINED_DEVICE && !still;
  const [step, setStep] = useState<PrefaceStep>(1);
  const progress = useSharedValue(0);
  const target = useSharedValue(0);
  const veil = useSharedValue(1);
  /** Where the drag began. */
  const held = useSharedValue(0);
  /** The last touch dragged the scene. */
  const moved = useSharedValue(false);
  const crossFade = useCrossFade(progress, veil);

  const showStation = (index: number) => {
    selectionTick();
    setStep(PREFACE_STEPS[index] ?? 1);
  };
  // The step changes as soon as another station is the nearest. The first run has no index before
  // it, so mounting gives no tick.
  useAnimatedReaction(
    () => nearestIndex(progress.get()),
    (index, before) => {
      if (before !== null && index !== before) scheduleOnRN(showStation, index);
    },
  );

  const jumpTo = (index: number) => {
    target.set(index);
    crossFade.jumpTo(index);
  };

  const drag = useDragAcross({
    onBegin: () => {
      'worklet';
      moved.set(false);
    },
    onActivate: () => {
      'worklet';
      moved.set(true);
      // Stopped before it is read, so a drag picks up a running slide where it is.
      cancelAnimation(progress);
      held.set(progress.get());
      // Cuts off a skip that is fading out, whose callback would otherwise move the position under
      // the finger.
      veil.set(1);
      target.set(-1);
      if (fades) scheduleOnRN(crossFade.cancel);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      // Counted from where the drag began, not from the position, so the spring's lag doesn't add
      // up.
      if (!fades) progress.set(withSpring(rubberBand(held.get() + translationX / width), DRAG_FOLLOW));
    },
    onDeactivate: ({ translationX, velocityX }) => {
      'worklet';
      const released = rubberBand(held.get() + translationX / width);
      const index = settleIndex(held.get(), released, velocityX / width);
      target.set(index);
      // On a fading phone the scene hasn't followed the finger, so a drag that ends at its own
      // station has nothing to move.
      if (!fades) {
        progress.set(withTiming(index, slide(settleMs(Math.abs(index - progress.get())))));
      } else if (index !== nearestIndex(held.get())) {
        scheduleOnRN(jumpTo, index);
      }
    },
  });

  const goTo = (station: number) => {
    const index = nearestIndex(station - 1);
    if (fades) return jumpTo(index);
    target.set(index);
    // A skip may just be fading out: it must neither go on nor leave the scene faded.
    veil.set(withTiming(1, slide(SKIP_IN_MS)));
    progress.set(withTiming(index, slide(SLIDE_MS)));
  };

  const skipTo = (station: number) => {
    const index = nearestIndex(station - 1);
    const replayFrom = index - SKIP_REPLAY;
    // A way that leads back, or has no more than the replayed end left, slides instead. To station
    // 4 the replay starts at 2.65, so a skip from 2 still fades.
    if (fades || still || progress.get() >= replayFrom) return goTo(station);
    target.set(index);
    veil.set(
      withTiming(0, slide(SKIP_OUT_MS), (finished) => {
        // Another move has taken the veil, and the position is its to set.
        if (!finished) return;
        progress.set(replayFrom);
        progress.set(withTiming(index, slide(SKIP_ARRIVE_MS)));
        veil.set(withTiming(1, slide(SKIP_IN_MS)));
      }),
    );
  };

  return { drag, moved, progress, target, veil, step, fading: crossFade.fading, goTo, skipTo };
}
