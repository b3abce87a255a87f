import { useEffect } from 'react';
import {
  type DerivedValue,
  Easing,
  useAnimatedReaction,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useKeyboardMotion } from '@/platform/keyboard';

interface KeyboardClockOptions {
  openMs: number;
  closeMs: number;
  /** Whether the keyboard is followed at all. */
  follows?: boolean;
  /** Never below the timer, wherever the keyboard stands. */
  hold?: boolean;
}

/**
 * Runs from 0 to 1 while `open`, with the keyboard where it moves and on a timer where it doesn't. Once the keyboard
 * starts to go down the clock falls on its own curve, until the keyboard rises again or `open` turns true anew.
 */
export function useKeyboardClock(
  open: boolean,
  { openMs, closeMs, follows = true, hold = false }: KeyboardClockOptions,
): DerivedValue<number> {
  const { progress } = useKeyboardMotion();
  const timed = useSharedValue(0);
  /** Opened, and the keyboard hasn't been fully up since. */
  const fresh = useSharedValue(false);
  const falling = useSharedValue(false);
  const fall = useSharedValue(1);
  /** The keyboard has come down since the last opening. */
  const landed = useSharedValue(false);

  useEffect(() => {
    if (open) {
      fresh.set(true);
      landed.set(false);
      falling.set(false);
      fall.set(1);
    }
    timed.set(open ? withTiming(1, { duration: openMs }) : withTiming(0, { duration: closeMs }));
  }, [open, openMs, closeMs, timed, fresh, landed, falling, fall]);

  useAnimatedReaction(
    () => (follows ? progress.get() : 0),
    (now, before) => {
      if (before === null) return;
      if (now > before) {
        falling.set(false);
        fall.set(1);
        if (now >= 1) fresh.set(false);
      } else if (now < before && !falling.get()) {
        fresh.set(false);
        falling.set(true);
        fall.set(withTiming(0, { duration: closeMs, easing: Easing.out(Easing.cubic) }));
      }
      if (before > 0 && now <= 0) landed.set(true);
    },
  );

  return useDerivedValue(() => {
    const keyboard = follows ? progress.get() : 0;
    if (hold) return Math.max(keyboard, timed.get());
    if (falling.get()) return fall.get();
    if (keyboard > 0) return fresh.get() ? Math.max(keyboard, timed.get()) : keyboard;
    return landed.get() ? 0 : timed.get();
  });
}
