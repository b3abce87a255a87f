/*
 * Turns the keyboard's animated progress into React state that flips at half way.
 */
import { useState } from 'react';
import { useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useKeyboardMotion } from '@/platform/keyboard';

/** Whether the keyboard is up, or more than half way. */
export function useKeyboardOpen(): boolean {
  const { progress } = useKeyboardMotion();
  const [open, setOpen] = useState(false);
  useAnimatedReaction(
    () => progress.get() > 0.5,
    (up, before) => {
      // Only a change of side is handed to React, so the frames between cause no renders.
      if (up !== before) scheduleOnRN(setOpen, up);
    },
  );
  return open;
}
