import type { Ref } from 'react';
import type { ScrollViewProps } from 'react-native';
import type { KeyboardChatScrollViewRef } from 'react-native-keyboard-controller';
import type { SharedValue } from 'react-native-reanimated';

export type ChatScrollHandle = KeyboardChatScrollViewRef;

export interface ChatScrollViewProps extends ScrollViewProps {
  ref?: Ref<ChatScrollHandle>;
  /** The room that is covered at its foot; as it changes, what was in sight stays so. */
  extraContentPadding: SharedValue<number>;
  /** How much of the keyboard lies below the scroll view's own foot. */
  offset: number;
}

/** The scrolling of a conversation: its end rises with the keyboard. */
export { KeyboardChatScrollView as ChatScrollView } from 'react-native-keyboard-controller';
