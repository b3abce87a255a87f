import { useEffect, useRef, useState } from 'react';
import { useReducedMotionPref } from '@/ui/kit/motion';

const TICK_MS = 40;
const SHORTEST_STEP = 3;

/** The next, longer part of a text to show. It ends with a whole word, and is the longer the more is left. */
export function nextReveal(shown: string, target: string): string {
  if (!target.startsWith(shown)) return target;
  const rest = target.length - shown.length;
  if (rest <= 0) return shown;
  const cut = shown.length + Math.max(SHORTEST_STEP, Math.ceil(rest / 10));
  const end = target.indexOf(' ', cut);
  return end === -1 ? target : target.slice(0, end);
}

/** Lets a text that arrives in bursts appear evenly, word by word. */
export function usePacedText(text: string): string {
  const still = useReducedMotionPref();
  const [shown, setShown] = useState('');
  const latest = useRef(text);
  useEffect(() => {
    latest.current = text;
  }, [text]);
  const isBehind = !still && shown !== text;
  useEffect(() => {
    if (!isBehind) return;
    const timer = setInterval(() => setShown((now) => nextReveal(now, latest.current)), TICK_MS);
    return () => clearInterval(timer);
  }, [isBehind]);
  return still || !text.startsWith(shown) ? text : shown;
}

/** Half of a bold phrase is bold already, and not all that follows it. */
export const closeOpenEmphasis = (text: string): string =>
  text.split('**').length % 2 === 0 ? `${text}**` : text;
