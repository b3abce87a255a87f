import { type ComponentProps, useEffect } from 'react';
import { AppState, Keyboard, Platform, TextInput } from 'react-native';
import {
  KeyboardEvents,
  KeyboardProvider as KeyboardFollower,
  useReanimatedKeyboardAnimation,
} from 'react-native-keyboard-controller';
import type { SharedValue } from 'react-native-reanimated';

export type {
  KeyboardAwareScrollViewProps,
  KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';
export { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

/** For lists that put the keyboard away as they are dragged. */
export const DISMISS_ON_DRAG = 'on-drag';

/** Stands once at the root; without it the keyboard counts as hidden. */
export function KeyboardProvider(props: ComponentProps<typeof KeyboardFollower>) {
  useEffect(() => (Platform.OS === 'android' ? endWritingWithKeyboard() : undefined), []);
  return <KeyboardFollower {...props} />;
}

/**
 * Android's own back puts the keyboard away, but leaves the field as if somebody still wrote in it. Answers the function
 * that ends this.
 */
function endWritingWithKeyboard(): () => void {
  const focused = () => TextInput.State.currentlyFocusedInput();
  let field: ReturnType<typeof focused>;
  let isInFront = true;
  const listeners = [
    AppState.addEventListener('focus', () => {
      isInFront = true;
    }),
    // The keyboard goes with the app, and comes back with it.
    AppState.addEventListener('blur', () => {
      isInFront = false;
    }),
    KeyboardEvents.addListener('keyboardWillHide', () => {
      field = focused();
    }),
    KeyboardEvents.addListener('keyboardDidHide', () => {
      // Another field may have been entered meanwhile.
      if (isInFront && field === focused()) Keyboard.dismiss();
      field = undefined;
    }),
  ];
  return () => {
    for (const listener of listeners) listener.remove();
  };
}

export interface KeyboardMotion {
  /** 0 hidden, 1 fully shown. */
  progress: SharedValue<number>;
  /** How far its top edge has moved: 0, or minus its height so far. */
  shift: SharedValue<number>;
}

/** The keyboard's way up and down, frame by frame on the UI thread. */
export function useKeyboardMotion(): KeyboardMotion {
  const { progress, height } = useReanimatedKeyboardAnimation();
  return { progress, shift: height };
}
