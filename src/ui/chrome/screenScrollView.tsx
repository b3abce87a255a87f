import type { Ref } from 'react';
import { withUniwind } from 'uniwind';
import {
  DISMISS_ON_DRAG,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
  KeyboardAwareScrollView as PlatformScrollView,
} from '@/platform/keyboard';

export type ScreenScrollHandle = KeyboardAwareScrollViewRef;

/** Keeps the focused field above the keyboard. Takes class lists. */
export const KeyboardAwareScrollView = withUniwind(PlatformScrollView);

interface ScreenScrollViewProps extends KeyboardAwareScrollViewProps {
  ref?: Ref<ScreenScrollHandle>;
  keyboardEnabled?: boolean;
}

/** The scrolling of a screen: no bars, taps reach controls while the keyboard is up, a drag puts it away. */
export const ScreenScrollView = ({ keyboardEnabled = true, ...rest }: ScreenScrollViewProps) => (
  <KeyboardAwareScrollView
    bottomOffset={24}
    enabled={keyboardEnabled}
    keyboardShouldPersistTaps="handled"
    keyboardDismissMode={DISMISS_ON_DRAG}
    showsVerticalScrollIndicator={false}
    showsHorizontalScrollIndicator={false}
    {...rest}
    automaticallyAdjustContentInsets={false}
    contentInsetAdjustmentBehavior="never"
  />
);
