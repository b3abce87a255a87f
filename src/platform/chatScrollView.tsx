import type { Ref } from 'react';
import type { ScrollViewProps } from 'react-native';
import {
  KeyboardChatScrollView,
  type KeyboardChatScrollViewProps,
  type KeyboardChatScrollViewRef,
} from 'react-native-keyboard-controller';
import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useKeyboardMotion } from './keyboard';

export type ChatScrollHandle = KeyboardChatScrollViewRef;

export interface ChatScrollViewProps
  extends ScrollViewProps,
    Pick<KeyboardChatScrollViewProps, 'ScrollViewComponent'> {
  ref?: Ref<ChatScrollHandle>;
  /** The room that is covered at its foot; as it changes, what was in sight stays so. */
  extraContentPadding: SharedValue<number>;
  /** How much of the keyboard lies below the scroll view's own foot. */
  offset: number;
  /** Told how much is covered, keyboard included, where that doesn't count as content: on a phone, frame by frame. */
  onCovered: (room: number) => void;
}

/** The scrolling of a conversation: its end rises with the keyboard. */
export function ChatScrollView({ onCovered, ...props }: ChatScrollViewProps) {
  const { extraContentPadding, offset } = props;
  const { shift, progress } = useKeyboardMotion();
  useAnimatedReaction(
    () => extraContentPadding.get() + Math.max(0, -shift.get() - offset * progress.get()),
    (room, before) => {
      if (room !== before) scheduleOnRN(onCovered, room);
    },
  );
  return <KeyboardChatScrollView {...props} />;
}
