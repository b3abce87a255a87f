import { type Ref, useState } from 'react';
import type { ScrollViewProps } from 'react-native';
import {
  KeyboardChatScrollView,
  type KeyboardChatScrollViewProps,
  type KeyboardChatScrollViewRef,
} from 'react-native-keyboard-controller';
import {
  type SharedValue,
  useAnimatedReaction,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated';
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
  const covered = useDerivedValue(
    () => extraContentPadding.get() + Math.max(0, -shift.get() - offset * progress.get()),
  );
  useAnimatedReaction(
    () => covered.get(),
    (room, before) => {
      if (room !== before) scheduleOnRN(onCovered, room);
    },
  );

  // The package counts with a keyboard only once it has seen it rise. It rests until one that was up before has gone.
  const wasUp = useSharedValue(false);
  const [rests, setRests] = useState(false);
  useAnimatedReaction(
    () => progress.get() > 0,
    (isUp, before) => {
      const isOld = isUp && (before === null || wasUp.get());
      if (isOld === wasUp.get()) return;
      wasUp.set(isOld);
      scheduleOnRN(setRests, isOld);
    },
  );
  const least = useDerivedValue(() => (wasUp.get() ? covered.get() : 0));
  return <KeyboardChatScrollView {...props} freeze={rests} blankSpace={least} />;
}
