/*
 * Keeps the position of a panel in a shared value that the gestures write in worklets, while the
 * caller holds whether it is open. A drag moves `raised` directly and settles it on release. A
 * change of state goes to the RN thread through `commit`, comes back as `open`, and the effect
 * then brings `raised` and `committed` in line.
 */
import { useEffect } from 'react';
import { useExclusiveGestures, usePanGesture, useTapGesture } from 'react-native-gesture-handler';
import {
  clamp,
  Easing,
  type SharedValue,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PRESS_SPRING } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';

const SETTLE = { duration: 340, easing: Easing.bezier(0.32, 0.72, 0, 1) };
const FLICK_VELOCITY = 500;
/** Long enough for anybody. */
const LONGEST_TAP_MS = 10_000;

interface DockOptions {
  open: boolean;
  setOpen: (open: boolean) => void;
  panelHeight: number;
}

/** A panel that slides up over a stage: dragged, thrown or tapped. `raised` is 0 when it is down, 1 when it is up. */
export function useMovementDock({ open, setOpen, panelHeight }: DockOptions) {
  const raised = useSharedValue(open ? 1 : 0);
  // The worklets' own copy of `open`: a release compares with it, a tap turns it round.
  const committed = useSharedValue(open);
  useEffect(() => {
    committed.set(open);
    raised.set(withTiming(open ? 1 : 0, SETTLE));
  }, [open, committed, raised]);

  const commit = (next: boolean) => {
    selectionTick();
    setOpen(next);
  };
  const handlePressed = useSharedValue(0);
  const edgePressed = useSharedValue(0);
  const moving = { raised, committed, commit, panelHeight };
  // A gesture serves one view.
  const handleGesture = useDockGesture(moving, handlePressed);
  const edgeGesture = useDockGesture(moving, edgePressed);
  return { raised, handlePressed, handleGesture, edgeGesture };
}

export type MovementDock = ReturnType<typeof useMovementDock>;

interface Moving {
  raised: SharedValue<number>;
  committed: SharedValue<boolean>;
  commit: (open: boolean) => void;
  panelHeight: number;
}

function useDockGesture({ raised, committed, commit, panelHeight }: Moving, pressed: SharedValue<number>) {
  const heldAt = useSharedValue(0);
  const drag = usePanGesture({
    activeOffsetY: [-8, 8],
    failOffsetX: [-16, 16],
    onActivate: () => {
      'worklet';
      // A drag counts from where the panel stands, so one that is caught halfway doesn't jump.
      heldAt.set(raised.get());
    },
    onUpdate: ({ translationY }) => {
      'worklet';
      // Upwards is negative: at a height of 400, a drag of -100 from 0 gives 0.25. The floor of 1
      // prevents a division by zero.
      raised.set(clamp(heldAt.get() - translationY / Math.max(panelHeight, 1), 0, 1));
    },
    onDeactivate: ({ velocityY }) => {
      'worklet';
      // A throw goes by its direction, so -800 raises the panel even from 0.1. A slower release
      // goes to the nearer end, and exactly 0.5 goes down.
      const up = Math.abs(velocityY) > FLICK_VELOCITY ? velocityY < 0 : raised.get() > 0.5;
      raised.set(withTiming(up ? 1 : 0, SETTLE));
      if (up !== committed.get()) scheduleOnRN(commit, up);
    },
  });
  const tap = useTapGesture({
    maxDistance: 8,
    maxDuration: LONGEST_TAP_MS,
    onBegin: () => {
      'worklet';
      pressed.set(withSpring(1, PRESS_SPRING));
    },
    onActivate: () => {
      'worklet';
      scheduleOnRN(commit, !committed.get());
    },
    onFinalize: () => {
      'worklet';
      // Runs for a failed tap too, so `pressed` doesn't stay up when the finger begins to drag.
      pressed.set(withSpring(0, PRESS_SPRING));
    },
  });
  return useExclusiveGestures(drag, tap);
}
