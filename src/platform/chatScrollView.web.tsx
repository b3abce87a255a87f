/*
 * Scrolls a conversation in a browser, where an empty view at the foot takes the height of what is
 * covered. As that height changes, the scroll position moves by the same amount. A second
 * correction, after rendering, keeps the rows in sight in place when others are put above them and
 * the browser doesn't do so.
 */
import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { ScrollView, View, type ViewInstance } from 'react-native';
import { useAnimatedReaction } from 'react-native-reanimated';
import type { ChatScrollHandle, ChatScrollViewProps } from './chatScrollView';
import { useKeyboardMotion } from './keyboard';

export type { ChatScrollHandle, ChatScrollViewProps };

const HOLDS_BY_ITSELF = CSS.supports('overflow-anchor', 'auto');

/** The scrolling of a conversation: its end rises with the keyboard. */
export function ChatScrollView({
  ref,
  children,
  extraContentPadding,
  offset,
  onCovered: _,
  ...props
}: ChatScrollViewProps) {
  const scrollView = useRef<ChatScrollHandle>(null);
  useImperativeHandle<ChatScrollHandle | null, ChatScrollHandle | null>(ref, () => scrollView.current, []);
  const foot = useRef<ViewInstance>(null);
  const { shift, progress } = useKeyboardMotion();
  useAnimatedReaction(
    () => extraContentPadding.get() + Math.max(0, -shift.get() - offset * progress.get()),
    (room, before) => {
      const node = scrollView.current?.getScrollableNode() as HTMLElement | undefined;
      const spacer = foot.current as unknown as HTMLElement | null;
      if (!node || !spacer) return;
      // The browser moves what would lie past the end.
      const top = node.scrollTop;
      spacer.style.height = `${room}px`;
      // Set from the position read before the resize: room growing from 100 to 380 takes 500 to
      // 780. The first run has no earlier room and adds all of it.
      node.scrollTop = top + room - (before ?? 0);
    },
  );

  // Safari lets what comes above push the rest down, and all browsers do at the very top.
  const first = useRef<{ node: HTMLElement; top: number }>(null);
  // Runs after every render, before painting, so that no jump is seen.
  useLayoutEffect(() => {
    const node = scrollView.current?.getScrollableNode() as HTMLElement | undefined;
    const row = node?.firstElementChild?.firstElementChild as HTMLElement | null | undefined;
    if (!node || !row) return;
    const held = first.current;
    const isHeld = HOLDS_BY_ITSELF && (node.scrollTop > 0 || held?.node === row);
    // If the row that was first has moved from 0 to 240, the position grows by 240. A row that has
    // left the page has no place to measure.
    if (!isHeld && held?.node.isConnected) node.scrollTop += held.node.offsetTop - held.top;
    first.current = { node: row, top: row.offsetTop };
  });

  return (
    <ScrollView tabIndex={0} {...props} ref={scrollView}>
      {children}
      <View ref={foot} />
    </ScrollView>
  );
}
