/*
 * Shrinks a text in the browser until it fits its lines or reaches the smallest scale allowed. One
 * layout effect measures after renders that changed the text or its classes, the other when the
 * element's width changes.
 */
import { type ComponentPropsWithRef, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { Text, type TextInstance } from 'react-native';

const STEP = 0.05;

function isCut(element: HTMLElement, lines: number): boolean {
  if (lines === 1) return element.scrollWidth > element.clientWidth;
  return element.scrollHeight > element.clientHeight * (1 + 0.5 / lines);
}

function shrink(element: HTMLElement, lines: number, smallest: number): void {
  // Drops the earlier shrinking first, so that the size is read from the classes and a text can
  // grow back.
  element.style.fontSize = '';
  const size = Number.parseFloat(getComputedStyle(element).fontSize);
  // Steps are shares of the full size: 20px becomes 19, then 18.
  for (let scale = 1 - STEP; scale >= smallest && isCut(element, lines); scale -= STEP) {
    element.style.fontSize = `${size * scale}px`;
  }
}

/** Browsers don't shrink a text to its lines. */
export function FittingText({
  ref,
  adjustsFontSizeToFit: _,
  minimumFontScale = 0.5,
  numberOfLines = 1,
  ...rest
}: ComponentPropsWithRef<typeof Text>) {
  const text = useRef<TextInstance>(null);
  useImperativeHandle<TextInstance | null, TextInstance | null>(ref, () => text.current);
  const measured = useRef('');
  useLayoutEffect(() => {
    const element: unknown = text.current;
    if (!(element instanceof HTMLElement)) return;
    // A clock that ticks fits as before: figures are of one width.
    const look = `${element.className} ${element.textContent?.replace(/\d/g, '0')}`;
    if (look === measured.current) return;
    measured.current = look;
    shrink(element, numberOfLines, minimumFontScale);
  });
  useLayoutEffect(() => {
    const element: unknown = text.current;
    if (!(element instanceof HTMLElement)) return;
    let width = element.clientWidth;
    const observer = new ResizeObserver(() => {
      // Shrinking alters the height and calls the observer again; comparing widths ends that
      // round.
      if (element.clientWidth === width) return;
      shrink(element, numberOfLines, minimumFontScale);
      width = element.clientWidth;
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [numberOfLines, minimumFontScale]);
  return <Text {...rest} ref={text} numberOfLines={numberOfLines} />;
}
