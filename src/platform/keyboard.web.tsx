import { Fragment, type Ref, useImperativeHandle, useRef } from 'react';
import { ScrollView } from 'react-native';
import { makeMutable, withTiming } from 'react-native-reanimated';
import type { KeyboardAwareScrollViewProps, KeyboardAwareScrollViewRef, KeyboardMotion } from './keyboard';

export type { KeyboardAwareScrollViewProps, KeyboardAwareScrollViewRef, KeyboardMotion };

const RISE_MS = 250;

const motion: KeyboardMotion = { progress: makeMutable(0), shift: makeMutable(0) };

/** A phone's browser tells of its keyboard only by the part of the page that is left to see. */
function follow(view: VisualViewport): void {
  const height = view.scale > 1 ? 0 : Math.max(0, window.innerHeight - view.height);
  // The page may have moved up with it, all the way or a part of it.
  const covered = Math.max(0, height - view.offsetTop);
  motion.progress.set(withTiming(height > 0 ? 1 : 0, { duration: RISE_MS }));
  motion.shift.set(withTiming(-covered, { duration: RISE_MS }));
}

const view = window.visualViewport;
view?.addEventListener('resize', () => follow(view));
view?.addEventListener('scroll', () => follow(view));

export const useKeyboardMotion = (): KeyboardMotion => motion;

export const KeyboardProvider = Fragment;

/** Every scroll would count as a drag, such as that of a list which becomes shorter while one types. */
export const DISMISS_ON_DRAG = 'none';

const assureFocusedInputVisible = () => document.activeElement?.scrollIntoView({ block: 'nearest' });

/** Browsers bring the focused field into view themselves. The keyboard scrolls what has the focus. */
export function KeyboardAwareScrollView({
  ref,
  ...props
}: KeyboardAwareScrollViewProps & { ref?: Ref<KeyboardAwareScrollViewRef> }) {
  const scrollView = useRef<KeyboardAwareScrollViewRef>(null);
  useImperativeHandle<KeyboardAwareScrollViewRef | null, KeyboardAwareScrollViewRef | null>(
    ref,
    () => scrollView.current && Object.assign(scrollView.current, { assureFocusedInputVisible }),
    [],
  );
  return <ScrollView tabIndex={0} {...props} ref={scrollView} />;
}
