import {
  type ReactElement,
  type ReactNode,
  type RefObject,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';
import type { GestureResponderEvent, ViewStyle } from 'react-native';
import type { AnimatedRef } from 'react-native-reanimated';
import type { KeyboardAwareScrollViewProps } from '@/platform/keyboard';
import { DECORATIVE } from '@/ui/kit/decorative';
import { type ScreenScrollHandle, ScreenScrollView } from './screenScrollView';
import type { ScrollEvent } from './useHeaderScroll';

/** Closer to the end than this, the view stays with the end. */
const AT_END = 48;

export interface ScreenBodyProps {
  children?: ReactNode;
  /** Follows the end of content that grows, until the trainee scrolls away from it. */
  stickToBottom?: boolean;
  /** Told whether content is taller than the screen by more than the slack. */
  onOverflowChange?: (overflows: boolean) => void;
  overflowSlack?: number;
  onContentTouchStart?: (event: GestureResponderEvent) => void;
  /** The screen lifts its fields above the keyboard itself. */
  managesKeyboard?: boolean;
}

interface ScrollProps {
  scrollView: AnimatedRef<ScreenScrollHandle>;
  ScrollViewComponent?: KeyboardAwareScrollViewProps['ScrollViewComponent'];
  /** What is left to scroll, in points. */
  toEnd: RefObject<number>;
  contentContainerStyle: ViewStyle;
  onScroll: (event: ScrollEvent) => void;
  refreshControl?: ReactElement;
  locked: boolean;
  /** Something lies over it. */
  covered: boolean;
}

/** The built-in scrolling of a screen. */
export function ScreenBody({
  children,
  stickToBottom = false,
  onOverflowChange,
  overflowSlack = 0,
  onContentTouchStart,
  managesKeyboard = false,
  scrollView,
  toEnd,
  locked,
  covered,
  ...rest
}: ScreenBodyProps & ScrollProps) {
  const [viewport, setViewport] = useState(0);
  const [content, setContent] = useState(0);
  useOverflow(viewport > 0 && content - overflowSlack > viewport, onOverflowChange);

  return (
    <ScreenScrollView
      {...rest}
      {...(covered && DECORATIVE)}
      ref={scrollView}
      className="flex-1"
      scrollEventThrottle={16}
      scrollEnabled={!locked}
      keyboardEnabled={!managesKeyboard}
      onTouchStart={onContentTouchStart}
      onLayout={({ nativeEvent }) => setViewport(nativeEvent.layout.height)}
      onContentSizeChange={(_, height) => {
        setContent(height);
        if (stickToBottom && toEnd.current <= AT_END) scrollView.current?.scrollToEnd({ animated: false });
      }}
    >
      {children}
    </ScreenScrollView>
  );
}

function useOverflow(overflows: boolean, onChange?: (overflows: boolean) => void): void {
  const report = useEffectEvent((value: boolean) => onChange?.(value));
  useEffect(() => report(overflows), [overflows]);
}
