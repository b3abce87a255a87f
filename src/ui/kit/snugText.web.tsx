import { useLayoutEffect, useRef } from 'react';
import type { TextInstance } from 'react-native';
import { Text, type TextProps } from './text';

/** Browsers tell no lines, but how wide the text in a box is. */
function hug(element: HTMLElement): void {
  element.style.width = '';
  const text = document.createRange();
  text.selectNodeContents(element);
  // While a page zooms in, both are smaller than they will be.
  const share = text.getBoundingClientRect().width / element.getBoundingClientRect().width;
  const width = Number.parseFloat(getComputedStyle(element).width);
  if (share < 1) element.style.width = `${Math.ceil(share * width)}px`;
}

export function SnugText(props: TextProps) {
  const text = useRef<TextInstance>(null);
  useLayoutEffect(() => {
    const element: unknown = text.current;
    if (element instanceof HTMLElement) hug(element);
  });
  return <Text {...props} ref={text} />;
}
