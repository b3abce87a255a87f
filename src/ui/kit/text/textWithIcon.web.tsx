import { useLayoutEffect, useRef } from 'react';
import type { TextInstance } from 'react-native';
import { Text } from './text';
import type { TextWithIconProps } from './textWithIcon';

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

export function TextWithIcon({ icon, iconSide = 'leading', ...rest }: TextWithIconProps) {
  const text = useRef<TextInstance>(null);
  useLayoutEffect(() => {
    const element: unknown = text.current;
    if (element instanceof HTMLElement) hug(element);
  });
  return (
    <>
      {iconSide === 'leading' && icon}
      <Text {...rest} ref={text} />
      {iconSide === 'trailing' && icon}
    </>
  );
}
