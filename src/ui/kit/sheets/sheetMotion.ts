import { useEffect, useRef } from 'react';
import { usePanGesture } from 'react-native-gesture-handler';
import { useDerivedValue, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { SNAP_SPRING, useReducedMotionPref } from '../motion';
import { frameFor, type Rests, restFor } from './sheetRests';

/** It keeps its place for so long, even where nothing moves: a second tap may be under way. */
const LEAVE_MS = 300;
const SPRING = { ...SNAP_SPRING, overshootClamping: true };

interface SheetMotionOptions {
  open: boolean;
  /** None while the sheet hasn't been measured: it waits below the screen. */
  rests: Rests | undefined;
  dismissible: boolean;
  /** A new height is moved to, not taken at once. */
  animateFit: boolean;
  /** The sheet was dragged away. It comes back if it stays open. */
  onDismiss: () => void;
  onGone: () => void;
  /** How much of the screen the sheet covers from now on. */
  onCover?: (height: number) => void;
}

export type SheetMotion = ReturnType<typeof useSheetMotion>;

/** Moves a sheet on the UI thread: in, out, between its rests and under the finger. */
export function useSheetMotion(options: SheetMotionOptions) {
  const { open, dismissible, animateFit } = options;
  const [lowest, highest] = options.rests ?? [0, 0];
  const height = useSharedValue(0);
  /** How far the frame stands below its place. */
  const drop = useSharedValue(0);
  /** How far the body has scrolled, whether the finger is on it, and where it is held while the sheet moves. */
  const scrolled = useSharedValue(0);
  const touched = useSharedValue(false);
  const heldAt = useSharedValue<number | null>(null);
  /** The finger turns something in the body that moves by itself, such as a wheel. */
  const claimed = useSharedValue(false);
  /** How much of the sheet would show if it followed the finger without resistance. */
  const pulled = useSharedValue(0);
  /** The last touch moved the sheet. */
  const moved = useSharedValue(false);
  const animatedIndex = useDerivedValue(() => (height.get() > 0 ? -drop.get() / height.get() : -1));

  const presented = useRef(false);
  /** Pulled up by hand: it stays there while its content changes. */
  const raised = useRef(false);
  const latest = useRef(options);
  useEffect(() => {
    latest.current = options;
  });

  const cover = (covered: number) => latest.current.onCover?.(covered);
  const settled = (rest: number, pulledUp: boolean) => {
    raised.current = pulledUp;
    cover(rest);
  };
  const dismissed = () => latest.current.onDismiss();
  const still = useReducedMotionPref();
  const left = () => {
    if (!latest.current.open) return latest.current.onGone();
    drop.set(withSpring(0, SPRING));
  };
  const leftInTime = () => (still ? void setTimeout(left, LEAVE_MS) : left());
  const leave = (velocity = 0) => {
    'worklet';
    drop.set(
      withSpring(height.get(), { ...SPRING, velocity }, (finished) => {
        if (finished) scheduleOnRN(leftInTime);
      }),
    );
  };

  /** The body scrolls back to its top before the sheet follows down, and on from there once the sheet is up. */
  const takesDrag = (down: boolean): boolean => {
    'worklet';
    return down ? scrolled.get() <= 0 : height.get() - drop.get() < highest;
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: moves when the sheet opens, closes or gets a new height, and then only.
  useEffect(() => {
    if (!open) {
      settled(0, false);
      return presented.current ? leave() : latest.current.onGone();
    }
    if (lowest === 0) return;
    if (!presented.current) drop.set(lowest);
    if (!raised.current) height.set(animateFit && presented.current ? withSpring(lowest, SPRING) : lowest);
    drop.set(withSpring(0, SPRING));
    presented.current = true;
    cover(raised.current ? highest : lowest);
  }, [open, lowest]);

  const gesture = usePanGesture({
    enabled: open && (dismissible || highest > lowest),
    activeOffsetY: [-8, 8],
    failOffsetX: [-16, 16],
    // Two fingers enlarge what the sheet holds: it would move off with them before they are far enough apart.
    maxPointers: 1,
    onBegin: () => {
      'worklet';
      moved.set(false);
    },
    onActivate: () => {
      'worklet';
      pulled.set(height.get() - drop.get());
    },
    onUpdate: ({ changeY }) => {
      'worklet';
      if (claimed.get()) return;
      if (touched.get() && !takesDrag(changeY > 0)) return heldAt.set(null);
      if (heldAt.get() === null) heldAt.set(scrolled.get());
      moved.set(true);
      pulled.set(pulled.get() - changeY);
      const frame = frameFor(pulled.get(), [lowest, highest], dismissible);
      height.set(frame.height);
      drop.set(frame.drop);
    },
    onDeactivate: ({ velocityY }) => {
      'worklet';
      heldAt.set(null);
      if (!moved.get()) return;
      const rest = restFor(pulled.get(), velocityY, [lowest, highest], dismissible);
      if (rest === 0) {
        leave(velocityY);
        scheduleOnRN(dismissed);
        return;
      }
      height.set(withSpring(rest, SPRING));
      drop.set(withSpring(0, SPRING));
      scheduleOnRN(settled, rest, rest > lowest);
    },
  });

  return { height, drop, animatedIndex, scrolled, touched, heldAt, claimed, moved, takesDrag, gesture };
}
