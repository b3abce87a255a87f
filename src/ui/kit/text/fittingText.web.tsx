import { type ComponentPropsWithRef, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { Text, type TextInstance } from 'react-native';

const STEP = 0.05;
/** Steps add up to a hair less than they should. */
const HAIR = 0.001;

function isCut(element: HTMLElement, lines: number): boolean {
  if (lines === 1) {
    // Of a text with an ellipsis the range holds only what is left.
    if (element.scrollWidth > element.clientWidth + 1) return true;
    // The element's own measures are whole pixels: a text is cut by half of one, too.
    const text = document.createRange();
    text.selectNodeContents(element);
    return text.getBoundingClientRect().width > element.getBoundingClientRect().width + 0.1;
  }
  return element.scrollHeight > element.clientHeight * (1 + 0.5 / lines);
}

interface FittedText {
  element: HTMLElement;
  lines: number;
  smallest: number;
  /** What it was fitted to. */
  width: number;
}

/** All together: the page is laid out once for each step in size, not once for each step of each text. */
function shrinkToFit(texts: readonly FittedText[]): void {
  for (const { element } of texts) element.style.fontSize = '';
  const sizes = new Map(
    texts.map((text) => [text, Number.parseFloat(getComputedStyle(text.element).fontSize)]),
  );
  let cut = texts;
  for (let scale = 1 - STEP; cut.length > 0; scale -= STEP) {
    cut = cut.filter(({ element, lines, smallest }) => scale >= smallest - HAIR && isCut(element, lines));
    for (const text of cut) text.element.style.fontSize = `${(sizes.get(text) ?? 0) * scale}px`;
  }
  for (const text of texts) text.width = text.element.clientWidth;
}

const drawn = new Set<FittedText>();

/** Once all that is being drawn stands, and before it is seen. */
function fitSoon(text: FittedText): void {
  if (drawn.size === 0) {
    queueMicrotask(() => {
      const texts = [...drawn];
      drawn.clear();
      shrinkToFit(texts);
    });
  }
  drawn.add(text);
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
  const fitted = useRef<FittedText>(null);
  useLayoutEffect(() => {
    const element: unknown = text.current;
    if (!(element instanceof HTMLElement)) return;
    const own = { element, lines: numberOfLines, smallest: minimumFontScale, width: 0 };
    fitted.current = own;
    fitSoon(own);
    const observer = new ResizeObserver(() => {
      if (element.clientWidth !== own.width) shrinkToFit([own]);
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [numberOfLines, minimumFontScale]);
  const measured = useRef('');
  useLayoutEffect(() => {
    if (!fitted.current) return;
    const { element } = fitted.current;
    // A clock that ticks fits as before: figures are of one width.
    const look = `${element.className} ${element.textContent?.replace(/\d/g, '0')}`;
    if (look === measured.current) return;
    measured.current = look;
    fitSoon(fitted.current);
  });
  return <Text {...rest} ref={text} numberOfLines={numberOfLines} />;
}
