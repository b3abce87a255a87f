import { isValidElement, type ReactNode } from 'react';
import { AccessibilityInfo } from 'react-native';
import { pass } from './pass';

/** By then a screen reader has gone on to whatever it was led to. */
const LED_MS = 700;

/** They order what is drawn, and aren't said. */
const MARKS = /[\u200f\u2066-\u2069]/g;

type Spoken = { 'aria-label'?: string; accessibilityLabel?: string; children?: ReactNode };

const spoken = (props: Spoken): string =>
  props['aria-label'] ?? props.accessibilityLabel ?? wordsOf(props.children);

function wordsOf(node: ReactNode): string {
  if (Array.isArray(node)) return node.map(wordsOf).filter(Boolean).join(' ');
  if (isValidElement<Spoken>(node)) return spoken(node.props);
  return typeof node === 'string' || typeof node === 'number' ? String(node).replace(MARKS, '') : '';
}

/** Listens as somebody does who doesn't see. Each call answers the words that the screen reader was led to since the last one. */
export function listen(): () => Promise<string[]> {
  const { calls } = jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mock;
  let heard = calls.length;
  return async () => {
    await pass(LED_MS);
    const views = calls.slice(heard) as unknown as [{ props?: Spoken }][];
    heard = calls.length;
    // What has gone leads nowhere.
    return views.flatMap(([{ props }]) => (props ? spoken(props) : []));
  };
}
